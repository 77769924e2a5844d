import { screen, waitFor } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { observable } from 'mobx'
import { expect, test } from 'vitest'
import type { Shortcut } from '~/data/theme/homepage'
import { drawWithTexts } from '~/testing/texts'
import { ShortcutsForm } from './shortcuts-form'

test('a shortcut shows its icon, also one that isn’t among those to choose from', async () => {
  const shortcuts: Shortcut[] = [{ title: 'Book a desk', icon: 'icon-desk' }]
  const data = observable({ shortcuts })
  drawWithTexts(<ShortcutsForm data={data} language="en" onUploadStateChange={() => {}} />)
  await userEvent.click(screen.getByRole('button', { name: /^Book a desk/ }))
  const field = screen.getByRole('button', { name: /Icon/ })
  await waitFor(() => expect(field.querySelector('svg.lucide-lamp-desk')).not.toBeNull())
})
