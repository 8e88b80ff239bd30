import type { CityRow } from '../../records/outlet'

export type CityGroup = { alphabet: string; city_list: CityRow[] }

/** Groups the cities by first letter, in the order sent. Repeated rows of a city are merged. */
export function buildCityGroups(rows: CityRow[]): CityGroup[] {
  const groups: CityGroup[] = []
  let previous = ''
  for (const row of rows) {
    const city = (row.city ?? '').trim().toLowerCase()
    if (!city || city === previous) continue
    previous = city
    const alphabet = city.charAt(0).toUpperCase()
    const group = groups.find(known => known.alphabet === alphabet)
    if (group) group.city_list.push(row)
    else groups.push({ alphabet, city_list: [row] })
  }
  return groups
}
