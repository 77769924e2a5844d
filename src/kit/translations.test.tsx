import { render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { HalcyraTranslationsProvider, useTranslations } from './translations'

const Cancel = () => <p>{useTranslations().translate('Cancel')}</p>

test('a kit text without a translation stands out', () => {
  render(<Cancel />, { wrapper: HalcyraTranslationsProvider })
  expect(screen.getByText('* Cancel')).toBeTruthy()
})

test('a control outside a provider says what is missing', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  expect(() => render(<Cancel />)).toThrow('useTranslations must be used within a HalcyraTranslationsProvider')
})
