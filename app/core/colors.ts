import { Appearance } from 'react-native';

const light = {
  background: '#fafafa',
  midBackground: '#f8f8f8',
  contentBackground: '#ffffff',
  backgroundG2: '#e9e9e9',
  backgroundG3: '#dddddd',
  fontColor: '#222222',
  fontColorOpac: '#666666',
  borderColor: '#e8e8e8',
  tabInactive: '#999999',
};

const dark: typeof light = {
  background: '#222222',
  midBackground: '#333333',
  contentBackground: '#444444',
  backgroundG2: '#555555',
  backgroundG3: '#666666',
  fontColor: '#eeeeee',
  fontColorOpac: '#cccccc',
  borderColor: '#292929',
  tabInactive: '#999999',
};

/** As the device was set when the app started; a later change shows at the next start. */
export const isDarkMode = Appearance.getColorScheme() === 'dark';
export const colors: Readonly<typeof light> = isDarkMode ? dark : light;
