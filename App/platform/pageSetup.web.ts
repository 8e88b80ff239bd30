import { InteractionManager } from 'react-native'

// Lists draw their further rows "after interactions". Without a limit that waits until the browser is idle, which a
// slow phone never is while anything moves on the page: the list would end after its first rows.
InteractionManager.setDeadline(16)

// The second half of a double click selects text. After one on a button it would meet the next page, and all of that.
let hasPressedButton = false
globalThis.addEventListener?.('mousedown', event => {
  if (event.detail < 2)
    hasPressedButton = (event.target as Element).closest('[role=button], [role=link], [role=tab]') !== null
  else if (hasPressedButton) event.preventDefault()
})
