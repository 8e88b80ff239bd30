process.env.TZ = 'Asia/Kolkata'

const throughBuiltApp = {
  testEnvironment: 'node',
  transform: { '\\.[jt]sx?$': ['babel-jest', { presets: ['babel-preset-expo'] }] },
  modulePathIgnorePatterns: ['<rootDir>/dist', '<rootDir>/.cache'],
}

/** The app and its rules; the journeys through the built app in a real browser; and the phones' own builds. */
module.exports = {
  // What hangs fails; what is slow because the machine is busy doesn't.
  testTimeout: 60_000,
  // Tests that one starts oneself leave room for the editor, the app and its browser.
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
        // Tests run on the browser's side of each phone facility, where there is one.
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
