import { buildCityGroups } from './cityGroups'

test('buildCityGroups keeps the order of the cities, and drops repeated and nameless ones', () => {
  const rows = ['Pune', 'Agra', 'agra', '', 'Delhi', 'Ambala'].map(city => ({ city }))
  const groups = buildCityGroups([...rows, {}])
  expect(groups.map(({ alphabet, city_list }) => [alphabet, city_list.map(({ city }) => city)])).toEqual([
    ['P', ['Pune']],
    ['A', ['Agra', 'Ambala']],
    ['D', ['Delhi']],
  ])
})
