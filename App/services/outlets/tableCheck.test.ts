import { tableIdFromQr } from './tableCheck'

test.each([
  ['https://dine.brivola.example/5/421/t7', 't7'],
  ['https://dine.brivola.example/5/421/t7/?from=poster#x', 't7'],
  ['https://elsewhere.example/9/other/terrace%202', 'terrace 2'],
  ['https://dine.brivola.example/5//t7', null],
  ['https://dine.brivola.example/5/421', null],
  ['https://dine.brivola.example/5/421/%E0%A4%A', null],
  ['Table 7', null],
  ['', null],
])('tableIdFromQr of "%s" is %s', (text, table) => expect(tableIdFromQr(text)).toBe(table))
