import {Image, type ImageSourcePropType} from 'react-native';

/** A small picture of the app, in its own size, for rows that have many of them. */
export const Icon = ({source}: {source: ImageSourcePropType}) => <Image source={source} />;
