import type { UserData } from '../../records/user'

/** The platform names a customer "user" until a name has been given. */
export function needsProfile(user: Pick<UserData, 'name'> | null | undefined): boolean {
  const name = user?.name ?? ''
  return name === '' || name.toLowerCase() === 'user'
}
