import type { Component } from 'react'
import { findNodeHandle, Keyboard, Platform, TextInput, UIManager } from 'react-native'

const MARGIN = 15

/**
 * When the keyboard opens, Android and browsers scroll to the focused field by themselves, but iPhones may leave it
 * below the visible part of the page until the customer types.
 */
export function showFieldAboveKeyboard(): () => void {
  if (Platform.OS !== 'ios') return () => {}
  const listener = Keyboard.addListener('keyboardDidShow', scrollToFocusedField)
  return () => listener.remove()
}

function scrollToFocusedField() {
  const field = TextInput.State.currentlyFocusedInput()
  let page = field?.parentElement
  while (page && page.tagName !== 'RN:ScrollView') page = page.parentElement
  if (!page) return
  const hidden = field.getBoundingClientRect().bottom + MARGIN - page.getBoundingClientRect().bottom
  if (hidden <= 0) return
  const handle = findNodeHandle(page as unknown as Component)
  UIManager.dispatchViewManagerCommand(handle, 'scrollTo', [0, page.scrollTop + hidden, true])
}
