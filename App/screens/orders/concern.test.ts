import type { StoreData } from '../../records/outlet'
import { type ConcernForm, concernRecord, isComplete } from './concern'

const outlet = { id: 421, name: 'Brivola', locality: 'Banyan Park', city: 'Pune' } as unknown as StoreData
const empty: ConcernForm = { outletComments: '', comments: '' }

test.each<[string, Partial<ConcernForm>, string | undefined]>([
  ['nothing', {}, undefined],
  ['an order that is not chosen', { type: { id: '1' } }, undefined],
  ['an order', { type: { id: 1 }, order: { id: 9 } }, '9'],
  ['an outlet', { type: { id: '2' }, outlet }, 'Brivola(Banyan Park,Pune),421'],
  [
    'an outlet with a word',
    { type: { id: '2' }, outlet, outletComments: 'Cold' },
    'Brivola(Banyan Park,Pune),421\n\nCold',
  ],
  ['something untold', { type: { id: '3' }, comments: ' ' }, undefined],
  ['something else', { type: { id: '3' }, comments: 'Hello' }, 'Hello'],
])('a concern about %s', (_, changes, details) => {
  const form = { ...empty, ...changes }
  expect(isComplete(form)).toBe(details !== undefined)
  if (details !== undefined) expect(concernRecord(form).concern_details).toBe(details)
})
