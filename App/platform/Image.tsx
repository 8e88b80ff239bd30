export { Image, type ImageContentFit, type ImageProps, type ImageSource } from 'expo-image'
