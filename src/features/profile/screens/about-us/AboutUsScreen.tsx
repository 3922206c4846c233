import { AboutUsView } from './AboutUsView';
import { useAboutUsScreenViewModel } from './useAboutUsScreenViewModel';

/** Who the broker is. */
export const AboutUsScreen = () => <AboutUsView vm={useAboutUsScreenViewModel()} />;
