/**
 * On Android expo-notifications is the one receiver of messages and knows the token too, so the second library would
 * only be in its way. iPhones need it for the token, in builds that have the messaging service's file.
 */
const platforms = { android: null, ...(!process.env.GOOGLE_SERVICES_INFO_FILE && { ios: null }) };

export default {
  dependencies: {
    '@react-native-firebase/app': { platforms },
    '@react-native-firebase/messaging': { platforms },
  },
};
