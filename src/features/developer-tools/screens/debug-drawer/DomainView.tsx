/*
 * Shows the primary domain and the one in use, as read from the observable network configuration.
 */
import { observer } from 'mobx-react-lite';
import { kelvoConfigState } from '#/network/regions/kelvoConfigState';
import { DebugLine } from '../../components/DebugLine';
import { DebugOption } from '../../components/DebugOption';

export const DomainView = observer(() => {
  // With primary "a", an alternate "b" shows Yes and current "b". An alternate equal to "a", or
  // none at all, shows No and current "a".
  const { alternateDomain = '', primaryDomain } = kelvoConfigState;
  // Where nothing is blocked, the configuration names the primary domain in its place.
  const isAlternate = alternateDomain !== '' && alternateDomain !== primaryDomain;
  return (
    <DebugOption>
      <DebugLine label="Using Alternate Domain : " value={isAlternate ? 'Yes' : 'No'} />
      <DebugLine label="Primary Domain: " value={primaryDomain} />
      <DebugLine label="Current Domain: " value={alternateDomain || primaryDomain} />
    </DebugOption>
  );
});
