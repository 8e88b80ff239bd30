import type { UserData } from '../../records/user'

/** The server names customers "user" until they give their name. */
export function needsProfile(user: Pick<UserData, 'name'> | null | undefined): boolean {
  const name = user?.name ?? ''
  return name === '' || name.toLowerCase() === 'user'
}
