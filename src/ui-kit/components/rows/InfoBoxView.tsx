import { InfoRowView, type InfoRowViewProps } from './InfoRowView';

/** What a sheet has to say beside its content. */
export const InfoBoxView = (props: InfoRowViewProps) => <InfoRowView {...props} />;
