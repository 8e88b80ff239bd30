import { configure } from '@testing-library/react-native'

// Long, because a busy machine is slow
configure({ asyncUtilTimeout: 20_000 })
