import { buildCityGroups } from './cityGroups'

test('cities are filed by letter as they come, repeated and nameless rows left out', () => {
  const rows = ['Pune', 'Agra', 'agra', '', 'Delhi', 'Ambala'].map(city => ({ city }))
  const groups = buildCityGroups([...rows, {}])
  expect(groups.map(({ alphabet, city_list }) => [alphabet, city_list.map(({ city }) => city)])).toEqual([
    ['P', ['Pune']],
    ['A', ['Agra', 'Ambala']],
    ['D', ['Delhi']],
  ])
})
