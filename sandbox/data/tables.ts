/** Who serves the tables of each outlet, a few tables each. */
const waiters = ['Kavya', 'Imran', 'Sunita', '']
const TABLES = 12

type DiningTable = { id: string; tableName: string; server_name: string }

/** Every outlet that seats guests has the same tables: t1 to t12, with their names on them. */
export const tables: DiningTable[] = Array.from({ length: TABLES }, (_, index) => ({
  id: `t${index + 1}`,
  tableName: `T${index + 1}`,
  server_name: waiters[Math.floor((index / TABLES) * waiters.length)]!,
}))
