/*
 * Builds a dark and a light colour set from a single tree of paired values. `createColorSet` runs
 * once for each appearance while the module loads, and every `choose` call in it settles one pair,
 * dark value first and light value second. Both sets therefore have the same keys and differ only
 * in their values, and a colour added to the tree appears in both. `baseTheme` stands outside this
 * choice as plain constants; `createTheme` attaches it to the chosen set as `common`.
 */
import { inDark, inLight, type ThemeChoice } from '#/ui-kit/tokens/themeChoice';
import { createTrendColors } from '#/ui-kit/tokens/trendColors';

/** The colours of the older screens. Each is given for the dark and for the light appearance. */
const createColorSet = (choose: ThemeChoice) => ({
  trend: createTrendColors(choose),
  primary: choose('#000000', '#FFFFFF'),
  background: choose('#000B1C', '#FFFFFF'),
  card: choose('#000000', '#F7F7F7'),
  text: choose('#FFFFFF', '#000000'),
  border: choose('#CCCCCC', '#999999'),
  notification: choose('#000000', '#FFFFFF'),
  backgroundModal: choose('#000000', '#00000066'),
  surfaceBackground: choose('#03142E', '#FFFFFF'),
  overlayBackground: choose('#FFFFFF4D', '#00000066'),
  stroke: {
    error: choose('#ED4245', '#D6313B'),
  },
  product: {
    brand: {
      primary: choose('#457AFF', '#0064FA'),
      secondary: choose('#000000', '#151515'),
      destructive: choose('#ED4245', '#DF1D2C'),
      success: choose('#00BC71', '#008500'),
      warning: choose('#FE7F56', '#EA5E2E'),
      neutral: {
        alpha100: choose('#FFFFFF', '#03142E'),
        alpha70: choose('#FFFFFFB3', '#03142EB3'),
        alpha50: choose('#FFFFFF80', '#03142E80'),
        alpha30: choose('#FFFFFF4D', '#03142E4D'),
        alpha20: choose('#FFFFFF33', '#03142E33'),
        alpha10: choose('#FFFFFF1A', '#03142E1A'),
        alpha5: choose('#FFFFFF0D', '#03142E0D'),
        alpha2: choose('#FFFFFF05', '#03142E05'),
        alpha0: choose('#F0F6FF00', '#03142E00'),
      },
    },
    background: {
      primaryBase: choose('#457AFF', '#0064FA'),
      primarySecondary: choose('#FFFFFF0D', '#1515150D'),
      secondary: choose('#03142E', '#F7F7F7'),
      base: choose('#000B1C', '#FFFFFF'),
      card: choose('#042559', '#151515'),
    },
    stroke: {
      primary: choose('#FFFFFF4D', '#03142E1A'),
      primarySoft: choose('#FFFFFF4D', '#03142E0E'),
      secondary: choose('#FFFFFF80', '#03142E4D'),
      focused: choose('#4791FF', '#4791FF'),
      accent: {
        green: {
          default: choose('#00BC7140', '#00850040'),
        },
      },
    },
    surface: {
      brand: {
        default: choose('#0064FA', '#0064FA'),
      },
      base: {
        background: choose('#03142E', '#FFFFFF'),
      },
      tonal: {
        default: choose('#FFFFFF1A', '#03142E0D'),
        bold: choose('#FFFFFF33', '#03142E1A'),
        bolder: choose('#FFFFFF4D', '#03142E4D'),
        boldest: choose('#FFFFFFE6', '#03142EB3'),
      },
      accent: {
        green: {
          subtler: choose('#0E361A', '#D9F8CD'),
        },
        red: {
          subtler: choose('#5C1317', '#F7D0CC'),
        },
      },
      negative: {
        default: choose('#ED4245', '#D6313B'),
        hover: choose('#D63D43', '#C12D3A'),
        pressed: choose('#BE3A40', '#AC2B38'),
      },
      positive: {
        default: choose('#00BC71', '#008500'),
        hover: choose('#00AB6A', '#007A04'),
        pressed: choose('#009A64', '#016E08'),
      },
      inverse: {
        primary: choose('#FFFFFF', '#03142E'),
      },
      primary: choose('#03142E', '#FFFFFF'),
      secondary: choose('#091E42', '#F7F8F9'),
    },
    button: {
      bg: {
        success: choose('#00BC71', '#008500'),
        fail: choose('#FF6F65', '#FF6F65'),
        pending: choose('#FE7F56', '#FEAB90'),
      },
      primary: {
        default: choose('#457AFF', '#0064FA'),
        hover: choose('#668EFF', '#0054E6'),
      },
      secondary: {
        default: choose('#FFFFFF1A', '#1515150D'),
        hover: choose('#F7F7F726', '#0000001A'),
      },
      primaryOnBlue: {
        default: choose('#FFFFFF', '#FFFFFF'),
        hover: choose('#F7F7F7', '#F7F7F7'),
      },
      secondaryOnBlue: {
        default: choose('#FFFFFF1A', '#FFFFFF1A'),
        hover: choose('#F7F7F726', '#F7F7F726'),
      },
      success: {
        default: choose('#00BC71', '#008500'),
        hover: choose('#00AB6A', '#007000'),
      },
      outline: {
        default: choose('#FFFFFF4C', '#03142E1A'),
        hover: choose('#FFFFFF4C', '#03142E1A'),
        hoverOld: choose('#B9B9B9', '#808080'),
      },
      selected: {
        default: choose('#FFFFFF', '#151515'),
        background: choose('#354358', '#f2f3f5'),
      },
      destructive: {
        default: choose('#ED4245', '#DF1D2C'),
        hover: choose('#D63D43', '#C5001A'),
      },
      text: {
        strong: choose('#151515', '#FFFFFF'),
        subdued: choose('#FFFFFF', '#151515'),
        disabled: choose('#808080', '#9C9C9C'),
        primaryOnBlue: choose('#FFFFFF', '#FFFFFF'),
      },
      noIcon: {
        default: choose('#22344D', '#D6D6D6'),
      },
    },
    text: {
      primary: choose('#FFFFFF', '#03142E'),
      secondary: choose('#FFFFFFE6', '#03142ECC'),
      strong: choose('#FFFFFF', '#151515'),
      subdued: choose('#8A9DBA', '#656565'),
      blue: choose('#151515', '#FFFFFF'),
      error: choose('#ED4245', '#DF1D2C'),
      success: choose('#00BC71', '#008500'),
      tertiary: choose('#FFFFFFB2', '#03142E99'),
      selected: choose('#0064FA', '#0064FA'),
      brand: {
        default: choose('#4791FF', '#0064FA'),
      },
      accent: {
        green: {
          boldest: choose('#CAF9CC', '#0E361A'),
          default: choose('#00BC71', '#008500'),
        },
        red: {
          boldest: choose('#F7D0CC', '#5C1317'),
          default: choose('#ED4245', '#D6313B'),
        },
      },
      inverse: {
        primary: choose('#03142E', '#FFFFFF'),
        negative: {
          default: choose('#D6313B', '#D6313B'),
        },
        positive: {
          default: choose('#008500', '#008500'),
        },
      },
      fixed: {
        inverse: {
          primary: choose('#FFFFFF', '#FFFFFF'),
        },
      },
      disabled: choose('#FFFFFF4D', '#03142E33'),
      negative: {
        default: choose('#ED4245', '#D6313B'),
      },
      positive: {
        default: choose('#00BC71', '#008500'),
      },
    },
    icon: {
      twoTone: {
        primary: choose('#457AFF', '#0064FA'),
        secondary: choose('#C1D3FF', '#639FF8'),
        primaryOnBlue: choose('#FFFFFF', '#FFFFFF'),
        secondaryOnBlue: choose('#9DB9FF', '#9DB9FF'),
      },
      primary: choose('#FFFFFF', '#03142E'),
      secondary: choose('#FFFFFFE5', '#03142EB2'),
      tertiary: choose('#FFFFFFB2', '#03142E80'),
      disabled: choose('#FFFFFF4D', '#03142E33'),
      inverse: {
        primary: choose('#03142E', '#FFFFFF'),
      },
      negative: {
        default: choose('#ED4245', '#D6313B'),
        secondary: choose('#ED42451A', '#D6313B1A'),
      },
      positive: {
        default: choose('#00BC71', '#008500'),
        secondary: choose('#00BC710D', '#0085000D'),
      },
      accent: {
        green: {
          default: choose('#00BC71', '#008500'),
        },
      },
      selected: choose('#4791FF', '#0064FA'),
      error: choose('#ED4245', '#D6313B'),
    },
    border: {
      primary: choose('#457AFF', '#0064FA'),
      primaryBase: choose('#033174', '#E6E6E6'),
      secondary: choose('#ffffff0d', '#1515150D'),
      destructive: choose('#ED4245', '#DF1D2C'),
      success: choose('#00BC71', '#008500'),
      faded: choose('#ffffff4d', '#03142e1a'),
    },
    forms: {
      border: {
        // At least 3 : 1 on each background, as the newer kit's `stroke.control`.
        default: choose('#8590A2', '#758195'),
        focused: choose('#457AFF', '#0064FA'),
        error: choose('#ED4245', '#DF1D2C'),
      },
      bg: {
        default: choose('#FFFFFF1A', '#15151505'),
      },
    },
    feedBack: {
      button: {
        text: choose('#151515', '#FFFFFF'),
        outLine: choose('#151515', '#FFFFFF'),
      },
      text: {
        strong: choose('#151515', '#FFFFFF'),
      },
      bg: {
        primary: choose('#457AFF', '#0064FA'),
        destructive: choose('#ED4245', '#DF1D2C'),
        success: choose('#00BC71', '#008500'),
        notification: choose('#FFFFFF', '#151515'),
      },
    },
    placeholder: {
      card: choose('#ECECEC', '#ECECEC'),
    },
    rowDivider: choose('#FFFFFF0D', '#D6D6D666'),
    loader: {
      primary: choose('#FFFFFF0D', '#1515150D'),
      secondary: choose('#FFFFFF0D', '#FFFFFF1A'),
    },
    tooltip: {
      overlay: choose('#00000090', '#00000080'),
      backgroundSecondary: choose('#000000d9', '#000000bf'),
      closeIcon: choose('#1A1B1B', '#1A1B1B'),
      hint: {
        background: choose('#FFFFFF', '#F0F6FF'),
        text: choose('#1A1B1B', '#0064FA'),
      },
      pager: {
        background: choose('#021A3D', '#F7F7F7'),
        circleIcon: {
          selected: choose('#3D89FA', '#0064FA'),
          default: choose('#013E99', '#BEBFBF'),
        },
      },
    },
    sheet: {
      shadow: choose('#03142E', '#000000'),
      swipeIndicator: choose('#FFFFFF33', '#B3B3B3'),
    },
  },
  surface: {
    background: {
      base: choose('#03142E', '#FFFFFF'),
      secondary: choose('#172B4D', '#F7F7F7'),
    },
    black: choose('#2E2F2F', '#1A1B1B'),
    tonal: {
      bold: choose('#FFFFFF33', '#03142E1A'),
      bolder: choose('#FFFFFF80', '#03142E4D'),
      default: choose('#FFFFFF1A', '#03142E0D'),
      boldest: choose('#FFFFFFE5', '#03142EB2'),
    },
    positive: {
      default: choose('#00BC71', '#008500'),
    },
    negative: {
      default: choose('#ED4245', '#D6313B'),
    },
    fixed: {
      brand: {
        default: choose('#0064FA', '#0064FA'),
      },
      primary: choose('#FFFFFF', '#FFFFFF'),
    },
    disabled: choose('#FFFFFF1A', '#03142E0D'),
    accent: {
      green: {
        subtler: choose('#0E361A', '#CAF9CC'),
        default: choose('#00BC71', '#008500'),
      },
    },
  },
});

/**
 * Derived from the tree, so adding, renaming or removing a key changes this type and the compiler
 * finds the readers. Similar paths are not interchangeable: in the dark set `surface.tonal.bolder`
 * is `#FFFFFF80`, but `product.surface.tonal.bolder` is `#FFFFFF4D`. Likewise
 * `product.text.strong` is white there, while `product.button.text.strong` is `#151515`. Compare
 * both values of a pair before moving a reader from one path to another.
 */
export type LegacyColorSet = ReturnType<typeof createColorSet>;

/**
 * Takes the first value of each pair, so `background` is `#000B1C` and `text` is `#FFFFFF`. The
 * object is made once and shared: `createTheme` hands it out as `darkColors` in both appearances,
 * and as `colorsInvert` too when the theme is light. The style creator for the fallback screen
 * reads it as well. Treat it as read-only, since a change to a nested group would show up in all
 * those places at once.
 */
export const legacyDarkTheme: LegacyColorSet = createColorSet(inDark);
/**
 * Takes the second value of each pair, so `background` is `#FFFFFF` and `text` is `#000000`. Some
 * pairs hold the same colour twice, such as `product.text.selected`, so a reader cannot count on
 * every key changing with the appearance. Eight-digit values end in their opacity:
 * `overlayBackground` is `#00000066` here, black at 102 / 255 = 40 %, against white at about 30 %
 * in the dark set. What such a colour looks like depends on the ground beneath it.
 */
export const legacyLightTheme: LegacyColorSet = createColorSet(inLight);

/** Colours that are the same in both appearances. */
export const baseTheme = {
  white: '#FFFFFF',
  black: '#000000',
  blue: '#0064FA',
  red: '#FF0000',
  green: '#008500',
  lightGrey: '#B3B3B3',
  darkGrey: '#151515',
  mediumGrey: '#5A5B5B',
  lighterGrey: 'rgba(21, 21, 21, 0.05)',
  transparentGrey: '#F7F7F7',
  lightBlack: '#1A1B1B',
  ligherBlack: '#626F86',
  transparent: 'transparent',
  text: {
    base: {
      subdued: '#758195',
    },
  },
  buttons: {
    secondary: {
      default: '#FFFFFF1A',
    },
    bg: {
      success: '#008500',
      fail: '#FF6F65',
    },
  },
  progressBar: {
    bg: '#D9D9D9',
    grey300: '#D6D6D6',
  },
  card: {
    border: {
      primary: '#FFFFFF0D',
      secondary: '#1515150D',
    },
  },
};
