/**
 * Returns the settings for an app that uses this sandbox. This file must not import anything: builds and tests read it
 * before any setting exists.
 */
export function sandboxSettings(origin: string): Record<string, string> {
  const S = origin.replace(/\/+$/, '')
  return {
    API_URL: `${S}/`,
    STATIC_FEED_API_URL: `${S}/feed/`,
    STATIC_HOME_FEED_API_URL: `${S}/home_feed/`,
    BASE_CRM_URL: `${S}/crm_api/`,
    BASE_SOCKET_URL: `${S}/`,
    PUSH_REPORT_URL: `${S}/`,

    STATIC_IMG_URL: `${S}/uploads/5/`,
    BASE_IMAGE_URL: `${S}/images/vemo/`,
    BASE_PAYMENTS_URL: `${S}/payments/`,
    PLIMSEY_IMAGES_URL: `${S}/uploads/articles/`,
    PLIMSEY_MERCHANT_IMAGES_URL: `${S}/assets/images/merchant_images/`,
    PLIMSEY_USER_IMAGES_URL: `${S}/uploads/profile/`,
    PLIMSEY_AUTHOR_IMG: `${S}/uploads/profile/thumb_223x144_`,
    BASE_IMAGEL: `${S}/uploads/logo.png`,

    PAYMENT_SUCCESS_URL: `${S}/pay/success`,
    PAYMENT_SUCCESS_URL2: `${S}/pay/success`,
    PAYMENT_FAILURE_URL: `${S}/pay/response`,
    GATEWAY_SCRIPT_URL: `${S}/sandbox/gateway.js`,

    BASE_DEEP_LINK: S,
    BASE_DEEP_LINK_WWW: withSubdomain('www', S),
    BASE_DINEIN_DEEP_LINK_URL: withSubdomain('dine', S),
    CUSTOMER_PAGE_ORIGINS: S,

    TESSARA_SITE_URL: `${S}/sandbox/tessara`,
    WHATSAPP_URL: `${S}/sandbox/whatsapp/`,
    PUSH_STREAM_URL: `${S}/sandbox/push`,
    MAP_TILES_URL: `${S}/sandbox/tiles/{z}/{x}/{y}.png`,
    VIDEO_EMBED_URL: `${S}/sandbox/video/{id}`,
    GEOCODING_URL: `${S}/sandbox/geocode?latlng={lat},{lng}`,

    salt_key: 'sandbox-sign-in',
    truecaller_salt_key: 'sandbox-truecaller',
    clientID: 'sandbox-client',
    jwt_secret_key: 'c2FuZGJveC1zZWNyZXQ=',
    SUGGESTIONS_SALT: 'sandbox-menu',
    FILTER_LIST_SALT: 'sandbox1',
    DISTANCE_SALT: 'sandboxdistance1',

    DEFAULT_CONTACT_EMAIL: 'orders@brivola.example',
    SUPPORT_EMAIL: 'help@tessara.example',
    IOS_APP_ID: '1000000000',
    PAYTM_MID: 'sandbox',
    SENTRY_DSN_KEY: '',

    GOOGLE_MAPS_KEY: 'sandbox-maps-key',
    FACEBOOK_APP_ID: '1000000000000000',
    FACEBOOK_CLIENT_TOKEN: '00000000000000000000000000000000',
    GOOGLE_SERVICES_JSON: './native/google-services.json',
    GOOGLE_SERVICES_PLIST: './native/GoogleService-Info.plist',
  }
}

/** Returns the brand's other origins. IP addresses can't have subdomains, so these use "localhost". */
function withSubdomain(name: string, origin: string): string {
  const [, scheme = 'http:', host = 'localhost', port = ''] = /^(\w+:)\/\/(\[.*\]|[^:/]+)(:\d+)?/.exec(origin) ?? []
  const isNumeric = /^[\d.]+$|^\[/.test(host)
  return `${scheme}//${name}.${isNumeric ? 'localhost' : host}${port}`
}
