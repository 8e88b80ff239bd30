import { InteractionManager } from 'react-native'

// Lists draw their further rows "after interactions". Without a limit that waits until the browser is idle, which a
// slow phone never is while anything moves on the page: the list would end after its first rows.
InteractionManager.setDeadline(16)
