/** Each waiter serves a few tables. One has no name. */
const waiters = ['Kavya', 'Imran', 'Sunita', '']
const TABLES = 12

type DiningTable = { id: string; tableName: string; server_name: string }

/** All outlets with tables have the same ones. */
export const tables: DiningTable[] = Array.from({ length: TABLES }, (_, index) => ({
  id: `t${index + 1}`,
  tableName: `T${index + 1}`,
  server_name: waiters[Math.floor((index / TABLES) * waiters.length)]!,
}))
