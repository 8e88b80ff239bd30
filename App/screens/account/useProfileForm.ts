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
 * Validates only changes, because the server may have stored names and dates that the form rejects. `dobLabel` names
 * the date of birth in messages.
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

  /** Returns whether the form can be sent, and shows what is wrong. */
  function validate(): boolean {
    const areTextsValid = [name.validate(), email.validate()].every(Boolean)
    const areDatesUnchanged = dob === initialValue.dob && anniversary === initialValue.anniversary
    const dateProblem = areDatesUnchanged ? '' : checkProfileDates(dob, anniversary, dobLabel)
    showToast(dateProblem)
    return areTextsValid && !dateProblem
  }
  const getDetails = () => ({
    gender,
    dob: dateText(dob),
    married: dateText(anniversary) ? '1' : '0',
    anniversary: dateText(anniversary),
  })
  return { name, email, gender, setGender, dob, setDob, anniversary, setAnniversary, validate, getDetails }
}

/** Once there is an error, every change is validated, so that it disappears as soon as the text is right. */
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
