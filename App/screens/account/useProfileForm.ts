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
  initial: Pick<UserData, 'name' | 'email' | 'gender' | 'dob' | 'anniversary'>,
  dobLabel?: string,
) {
  const name = useValidatedText(needsProfile(initial) ? '' : (initial.name ?? ''), checkProfileName)
  const email = useValidatedText(initial.email?.trim() ?? '', checkProfileEmail)
  const [gender, setGender] = useState(initial.gender ?? '')
  const [initialValue] = useState(() => ({
    dob: dateFromText(initial.dob),
    anniversary: dateFromText(initial.anniversary),
  }))
  const [dob, setDob] = useState(initialValue.dob)
  const [anniversary, setAnniversary] = useState(initialValue.anniversary)

  /** May the form be sent? Else it shows what is wrong: the fields below themselves, the dates in a toast. */
  function validate(): boolean {
    const areTextsValid = [name.validate(), email.validate()].every(Boolean)
    const areDatesUnchanged = dob === initialValue.dob && anniversary === initialValue.anniversary
    const dateProblem = areDatesUnchanged ? '' : checkProfileDates(dob, anniversary, dobLabel)
    showToast(dateProblem)
    return areTextsValid && !dateProblem
  }
  /** Gender, dates and what follows from them, in the form of the request and of the customer's record alike. */
  const getDetails = () => ({
    gender,
    dob: dateText(dob),
    married: dateText(anniversary) ? '1' : '0',
    anniversary: dateText(anniversary),
  })
  return { name, email, gender, setGender, dob, setDob, anniversary, setAnniversary, validate, getDetails }
}

/** A text with its error. Once there is one, every change is checked, so that it goes as soon as it is mended. */
function useValidatedText(initial: string, rule: (text: string) => string) {
  const [initialValue] = useState(initial)
  const [text, setText] = useState(initial)
  const [error, setError] = useState('')
  const findProblem = (entered: string) => (entered && entered === initialValue ? '' : rule(entered))
  return {
    text,
    error,
    change(next: string) {
      setText(next)
      if (error) setError(findProblem(next))
    },
    validate() {
      const problem = findProblem(text)
      setError(problem)
      return !problem
    },
  }
}
