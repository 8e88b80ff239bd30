process.env.TZ = 'Asia/Kolkata'

const throughBuiltApp = {
  testEnvironment: '<rootDir>/jest.journeys.js',
  transform: { '\\.[jt]sx?$': ['babel-jest', { presets: ['babel-preset-expo'] }] },
  modulePathIgnorePatterns: ['<rootDir>/dist', '<rootDir>/.cache'],
}

/** Three projects: unit tests, journeys through the app in a browser, and journeys through the phones' bundles. */
module.exports = {
  // Long, because a busy machine is slow
  testTimeout: 180_000,
  // On a developer's machine, leave room for the editor, the app and its browser.
  maxWorkers: process.env.CI ? '90%' : '30%',
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo',
      testEnvironment: '<rootDir>/jest.phone.js',
      testMatch: ['<rootDir>/{App,sandbox,e2e/kit}/**/*.test.{ts,tsx}'],
      setupFiles: ['<rootDir>/jest.setup.ts'],
      setupFilesAfterEnv: ['<rootDir>/jest.timeouts.ts'],
      modulePathIgnorePatterns: ['<rootDir>/dist', '<rootDir>/.cache'],
      moduleNameMapper: {
        // Tests use the browser's version of each platform module, if there is one.
        '/platform/(\\w+)$': ['<rootDir>/App/platform/$1.web', '<rootDir>/App/platform/$1'],
        '/buildSettings$': '<rootDir>/App/config/buildSettings.ts',
        '^@react-native-async-storage/async-storage$':
          '@react-native-async-storage/async-storage/jest/async-storage-mock',
      },
    },
    { ...throughBuiltApp, displayName: 'journeys', testMatch: ['<rootDir>/e2e/*.test.ts'] },
    { ...throughBuiltApp, displayName: 'phones', testMatch: ['<rootDir>/e2e/native/*.test.ts'] },
  ],
}
