import type { StoreData } from '../../records/outlet'
import { type ConcernForm, concernRecord, isComplete } from './concern'

const outlet = { id: 421, name: 'Brivola', locality: 'Banyan Park', city: 'Pune' } as unknown as StoreData
const empty: ConcernForm = { outletComments: '', comments: '' }

test.each<[string, Partial<ConcernForm>, string | undefined]>([
  ['nothing', {}, undefined],
  ['an order before one is chosen', { type: { id: '1' } }, undefined],
  ['an order', { type: { id: 1 }, order: { id: 9 } }, '9'],
  ['an outlet', { type: { id: '2' }, outlet }, 'Brivola(Banyan Park,Pune),421'],
  [
    'an outlet with a comment',
    { type: { id: '2' }, outlet, outletComments: 'Cold' },
    'Brivola(Banyan Park,Pune),421\n\nCold',
  ],
  ['something else without a comment', { type: { id: '3' }, comments: ' ' }, undefined],
  ['something else', { type: { id: '3' }, comments: 'Hello' }, 'Hello'],
])('a concern about %s with %j is sent as %j, or not at all', (_, changes, details) => {
  const form = { ...empty, ...changes }
  expect(isComplete(form)).toBe(details !== undefined)
  if (details !== undefined) expect(concernRecord(form).concern_details).toBe(details)
})
