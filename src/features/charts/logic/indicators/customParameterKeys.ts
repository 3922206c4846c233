/** From the chart page's name of a parameter to the member under which the user's value is stored. */
export const customParameterKeys = {
  underlay: 'underlayEnabled',
  flipped: 'flippedEnabled',
  panelName: 'panelName',
  yaxisDisplay: 'yaxisDisplayValue',
  studyOverZones: 'studyOverZonesEnabled',
  studyOverBought: 'studyOverBoughtValue',
  studyOverSold: 'studyOverSoldValue',
} as const;
