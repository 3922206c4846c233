/*
 * Shows toasts in two ways. `BaseToast` is drawn in place with fixed props, once for each type and
 * then with icon, close button and action. `Live` instead sends options to `sampleToasts` when a
 * button is pressed, and `SampleToastHost` below the buttons is where they are meant to appear.
 */
import { View } from 'react-native';
import { BaseToast } from '#/toasts/components/BaseToast';
import { IconType, type ToastOptions, ToastType } from '#/toasts/logic/toastOptions';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { spacing } from '#/ui-kit/tokens/layout';
import { SampleToastHost, sampleToasts } from '../SampleToasts';
import { Row, Sample, Section } from '../Sections';

const act = () => {};

/**
 * Returns a handler and shows nothing by itself: the outer call runs while rendering, the inner
 * one at the press. Calling `sampleToasts.show` directly in `onPress` would raise the toast at
 * each render.
 */
const show = (options: ToastOptions) => () => sampleToasts.show(options);

/**
 * `clearAll` is handed over as a bare function, so it must work without its `this`. The host gets
 * a fixed height, and its negative margins let it reach `spacing[16]` past the column on both
 * sides.
 */
const Live = () => (
  <>
    <Row>
      <ButtonView size="s" text="Copied" onPress={show({ title: 'Position ID copied' })} />
      <ButtonView
        size="s"
        text="Order filled"
        onPress={show({
          title: 'Buy order filled',
          description: '0.5 lots EUR/USD at 1.08412',
          type: ToastType.Success,
          fromWs: true,
          buttonText: 'View',
          onPress: act,
        })}
      />
      <ButtonView
        size="s"
        text="Rejected"
        onPress={show({
          title: 'Die Order wurde abgelehnt, weil der Markt für dieses Instrument geschlossen ist',
          type: ToastType.Error,
          fromWs: true,
        })}
      />
      <ButtonView
        size="s"
        text="Push"
        onPress={show({
          title: 'Gold is above 2,400.00',
          type: ToastType.Notification,
          icon: IconType.PriceAlerts,
          fromWs: true,
          closable: true,
        })}
      />
      <ButtonView size="s" variant="outline" text="Clear" onPress={sampleToasts.clearAll} />
    </Row>
    <View style={{ height: 420, marginHorizontal: -spacing[16] }}>
      <SampleToastHost />
    </View>
  </>
);

/**
 * The first section reads its types from `ToastType` itself, so a type added there turns up here
 * without a change.
 */
export const ToastsPage = () => (
  <>
    <Section title="Types">
      {Object.values(ToastType).map((type) => (
        <Sample key={type} name={type}>
          <BaseToast type={type} title="Buy order filled" description="0.5 lots EUR/USD at 1.08412" />
        </Sample>
      ))}
    </Section>
    <Section title="With icon, close button and action">
      <BaseToast
        type={ToastType.Notification}
        icon={IconType.PriceAlerts}
        title="Gold is above 2,400.00"
        closable
      />
      <BaseToast type={ToastType.Success} title="Position closed" buttonText="View" onPress={act} closable />
      <BaseToast
        type={ToastType.Error}
        title="Die Order wurde abgelehnt, weil der Markt für dieses Instrument geschlossen ist"
        closable
      />
      <BaseToast type={ToastType.Error} title="تم رفض الأمر" description="السوق مغلق" closable />
    </Section>
    <Section title="As they come and go">
      <Live />
    </Section>
  </>
);
