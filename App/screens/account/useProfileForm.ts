import { useState } from 'react'
import { showToast } from '../../platform/toasts'
import type { UserData } from '../../records/user'
import {
  checkProfileDates,
  checkProfileEmail,
  checkProfileName,
  dateFromText,
  dateText,
} from '../../services/session/profileRules'
import { needsProfile } from '../../services/session/userRecord'

export type ProfileForm = ReturnType<typeof useProfileForm>

/**
 * What both profile forms hold and check alike. What the platform knows already is not questioned: only changes are
 * checked. `birthName` is what a message calls the date of birth.
 */
export function useProfileForm(
  start: Pick<UserData, 'name' | 'email' | 'gender' | 'dob' | 'anniversary'>,
  birthName?: string,
) {
  const name = useCheckedText(needsProfile(start) ? '' : (start.name ?? ''), checkProfileName)
  const email = useCheckedText(start.email?.trim() ?? '', checkProfileEmail)
  const [gender, setGender] = useState(start.gender ?? '')
  const [known] = useState(() => ({ dob: dateFromText(start.dob), anniversary: dateFromText(start.anniversary) }))
  const [dob, setDob] = useState(known.dob)
  const [anniversary, setAnniversary] = useState(known.anniversary)

  /** May the form be sent? Else it shows what is wrong: the fields below themselves, the dates in a toast. */
  function check(): boolean {
    const textsPass = [name.check(), email.check()].every(Boolean)
    const areDatesKnown = dob === known.dob && anniversary === known.anniversary
    const dateProblem = areDatesKnown ? '' : checkProfileDates(dob, anniversary, birthName)
    showToast(dateProblem)
    return textsPass && !dateProblem
  }
  /** Gender, dates and what follows from them, in the form of the request and of the customer's record alike. */
  const details = () => ({
    gender,
    dob: dateText(dob),
    married: dateText(anniversary) ? '1' : '0',
    anniversary: dateText(anniversary),
  })
  return { name, email, gender, setGender, dob, setDob, anniversary, setAnniversary, check, details }
}

/** A text with its error. Once there is one, every change is checked, so that it goes as soon as it is mended. */
function useCheckedText(start: string, problemOf: (text: string) => string) {
  const [known] = useState(start)
  const [text, setText] = useState(start)
  const [error, setError] = useState('')
  const findProblem = (entered: string) => (entered && entered === known ? '' : problemOf(entered))
  return {
    text,
    error,
    change(next: string) {
      setText(next)
      if (error) setError(findProblem(next))
    },
    check() {
      const problem = findProblem(text)
      setError(problem)
      return !problem
    },
  }
}
