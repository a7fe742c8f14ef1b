/** The colours of all pictures. Gains are red and losses green, as is usual in China. */
export const ink = '#262626';
export const slate = '#666F83';
export const grey = '#9AA1AF';
export const pale = '#C9CED8';
export const mist = '#EEF2F8';
export const white = '#FFFFFF';
export const blue = '#1379FF';
export const red = '#FA4C4C';
export const orange = '#FF9331';
export const gold = '#FFB52E';
export const green = '#1FBF6B';

export const blueSweep = '#45A6FF #1F61FB';
export const tealSweep = '#4FDDB4 #0F9F95';
export const violetSweep = '#B08BFF #6A3CF0';
export const redSweep = '#FF8A7A #F0323F';
export const orangeSweep = '#FFC14A #FF7A1F';
export const greenSweep = '#6FE29A #12A05A';
export const goldSweep = '#FFE3A3 #E9A83A';
export const silverSweep = '#F1F5FB #A9B5C9';
export const bronzeSweep = '#F5C9A4 #C27A45';
export const banner = '#3377FF #3048E6 right';
