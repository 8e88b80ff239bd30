import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { Colors } from './Colors'
import type { Helpers as Presets } from './Helpers'
import { Images } from './Images'
import { Theme } from './Theme'

test('every image and animation of the table exists', () => {
  const files = [...readFileSync(join(__dirname, 'Images.ts'), 'utf8').matchAll(/require\('(.+?)'\)/g)]
  expect(files.map(([, file]) => file!).filter(file => !existsSync(join(__dirname, file)))).toEqual([])
  expect(Images.logo1).toEqual(Images.logo)
  expect((Images as Record<string, unknown>).logo_landscape).toBeUndefined()
})

test('similar colour names stand for different colours', () => {
  expect(Colors).toMatchObject({
    grey: '#F9F9F9',
    gray: '#808080',
    color_f7f7f7: '#F1F0F5',
    lightOrange: '#fff4eb',
    lightOragne: '#fca256',
    light_green: '#E5F6EE',
    lightgreen: '#F6FFFA',
  })
  expect((Colors as Record<string, unknown>).greyish).toBeUndefined()
})

test.each([
  ['ios', { shadowOffset: { width: 0, height: 1 }, shadowRadius: 3, elevation: 1 }],
  ['android', { shadowOffset: { width: 0, height: 2 }, shadowRadius: 2, elevation: 3 }],
])('a raised card on %s', (phone, shadow) => {
  jest.isolateModules(() => {
    require('../platform/phoneOs').phoneOs.mockReturnValue(phone)
    const { Helpers } = require('./Helpers') as { Helpers: typeof Presets }
    expect(Helpers.elevatedCard).toEqual({ shadowColor: 'rgba(0, 0, 0, 0.3)', shadowOpacity: 0.5, ...shadow })
  })
})

test('the largest spacing is twice the normal one', () => {
  expect(Theme.Metrics.mediumHorizontalPadding).toEqual({ paddingHorizontal: 30 })
})
