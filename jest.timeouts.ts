import { configure } from '@testing-library/react-native'

// A busy machine takes longer to draw what a test waits for.
configure({ asyncUtilTimeout: 20_000 })
