import { NavigationContainer } from '@react-navigation/native'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { getAppState, resetAppState } from '../../../core/AppContext'
import type { StoryPage } from '../../../records/feed'
import { StoryContainer } from './StoryContainer'
import { PAGE_DURATION_MS } from './storyProgress'

const page = (textBody: string, more?: StoryPage): StoryPage => ({ pageType: '3', textBody, ...more })
const onComplete = jest.fn()
const pass = (time: number) => act(async () => void (await jest.advanceTimersByTimeAsync(time)))
const next = () => screen.getByRole('button', { name: 'Next page' })
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

function open(...pages: StoryPage[]) {
  openWith({}, ...pages)
}
function openWith(footer: Partial<ComponentProps<typeof StoryContainer>>, ...pages: StoryPage[]) {
  resetAppState()
  render(
    <NavigationContainer>
      <StoryContainer storyPagesList={pages} onComplete={onComplete} {...footer} />
    </NavigationContainer>,
  )
}

beforeEach(() => {
  jest.useFakeTimers()
  onComplete.mockClear()
})

test('pages advance by themselves, and the story completes after the last one', async () => {
  open(page('First'), page('Last'))
  await pass(PAGE_DURATION_MS - 200)
  expect(screen.getByText('First')).toBeOnTheScreen()
  await pass(400)
  expect(screen.getByText('Last')).toBeOnTheScreen()
  expect(onComplete).not.toHaveBeenCalled()
  await pass(PAGE_DURATION_MS)
  expect(onComplete).toHaveBeenCalledTimes(1)
})

test('taps change the page but never leave the story, and each page gets its full time', async () => {
  open(page('First'), page('Last'))
  press('Previous page')
  await pass(PAGE_DURATION_MS / 2)
  press('Next page')
  press('Next page')
  await pass(PAGE_DURATION_MS - 200)
  expect(screen.getByText('Last')).toBeOnTheScreen()
  expect(onComplete).not.toHaveBeenCalled()
  press('Previous page')
  expect(screen.getByText('First')).toBeOnTheScreen()
})

test('a finger held down pauses the page', async () => {
  open(page('First'), page('Last'))
  await pass(PAGE_DURATION_MS - 500)
  fireEvent(next(), 'pressIn')
  await pass(3 * PAGE_DURATION_MS)
  expect(screen.getByText('First')).toBeOnTheScreen()
  fireEvent(next(), 'pressOut')
  await pass(800)
  expect(screen.getByText('Last')).toBeOnTheScreen()
})

test.each([
  ['menu', 'goToOrder'],
  ['wallet', 'goToWallet'],
])('the button of a page with the target "%s" closes the story and sets %s', async (tg, signal) => {
  open(page('Hungry?', { tg, cta_text: 'Go' }))
  press('Go')
  expect(onComplete).toHaveBeenCalledTimes(1)
  expect(getAppState()).toMatchObject({ [signal]: true })
})

test('a page with an unknown target has no button', () => {
  open(page('Hungry?', { tg: 'constructor', cta_text: 'Go' }))
  expect(screen.queryByText('Go')).toBeNull()
})

test('a story without pages closes on a tap', async () => {
  open()
  await pass(2 * PAGE_DURATION_MS)
  expect(onComplete).not.toHaveBeenCalled()
  press('Next page')
  expect(onComplete).toHaveBeenCalled()
})

test('a reply is passed on with the number of its page', () => {
  const replyView = { isShowReply: true, onReplyTextChange: jest.fn(), onReplyButtonClick: jest.fn() }
  openWith({ replyView }, page('First'), page('Last'))
  press('Next page')
  press('Reply')
  fireEvent.changeText(screen.getByLabelText('Reply'), 'Yum')
  press('Send')
  expect(replyView.onReplyTextChange).toHaveBeenCalledWith('Yum', 1)
  expect(replyView.onReplyButtonClick).toHaveBeenCalledWith('send', 1)
})
