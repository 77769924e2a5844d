import { screen } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { deviceTemplate } from '~instance/playlists/playlist'
import { playlistService } from '~/data/playlists/playlist-service'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { RazTemplateSelector, getTemplateLabel } from './template-selector'

const zones = [{ zoneId: 'main', name: 'Main', type: RAZEnums.ZoneType.Playlist }]
const halves = deviceTemplate({ name: 'Two halves', zones })
const ticker = deviceTemplate({ name: 'With a ticker', zones })

// As on a desk: people type in the field itself.

test('the channel’s own template comes first, whatever has become of it, and the usual one is none', async () => {
  await startInstance({ deviceTemplates: [halves, ticker], as: maya })
  pretendDesk()
  const current = { ...halves, id: 'copy', templateId: halves.id, isDisabled: true, isTemplateDeleted: true }
  let chosen: DeviceTemplate | undefined = current
  function Form() {
    const [value, setValue] = useState<DeviceTemplate | undefined>(current)
    chosen = value
    return <RazTemplateSelector current={current} value={value} onChange={setValue} />
  }
  drawWithTexts(<Form />)
  const user = userEvent.setup()
  const field = screen.getByRole('combobox', { name: 'Screen layout' })
  expect(field).toHaveProperty('value', 'Two halves (disabled) (deleted)')
  await user.click(field)
  await screen.findByRole('option', { name: 'With a ticker' })
  expect(screen.getAllByRole('option').map(({ textContent }) => textContent)).toEqual([
    'Two halves (disabled) (deleted)',
    'Full screen',
    'With a ticker',
  ])
  await user.click(screen.getByRole('option', { name: 'Full screen' }))
  expect(field).toHaveProperty('value', 'Full screen')
  expect(chosen).toBeUndefined()

  await user.click(field)
  await user.clear(field)
  await user.keyboard('halves')
  await user.click(await screen.findByRole('option', { name: 'Two halves' }))
  const [found] = (await playlistService.getTemplates({ keywords: 'halves' })).items
  expect(chosen).toEqual(found)
})

test('the usual one has our name, whatever the server calls it', () => {
  expect(getTemplateLabel({ id: RAZEnums.Guid.Empty, name: 'Default template', zones: [] })).toBe('Full screen')
})
