const page = globalThis as { APP_SETTINGS?: Record<string, string> }

function configFor(settings: Record<string, string>) {
  page.APP_SETTINGS = settings
  let config!: typeof import('./serviceUrls').Config
  jest.isolateModules(() => (config = require('./serviceUrls').Config))
  return config
}

test.each(['https://server.example', 'https://server.example/'])('all URLs are complete with API_URL %s', API_URL => {
  expect(configFor({ API_URL, STATIC_IMG_URL: 'https://images.example/5' })).toMatchObject({
    API_URL: 'https://server.example/',
    STATIC_FEED_API_URL: 'https://server.example/feed/',
    STATIC_IMG_URL: 'https://images.example/5/',
    PLIMSEY_AUTHOR_IMG: 'https://server.example/uploads/profile/thumb_223x144_',
    BASE_DEEP_LINK: 'https://server.example',
  })
})
