import { fireEvent, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { observable, runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { expect, test, vi } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { NameField } from './name-field'

test('each letter is there at once, and the floor hears of the name after a pause, or when somebody leaves', async () => {
  const zone = observable({ name: 'Quiet', isOpen: true })
  const rename = (name: string) => runInAction(() => void (zone.name = name))
  const Panel = observer(() =>
    zone.isOpen ? <NameField name={zone.name} error={undefined} onChange={rename} /> : null,
  )
  drawWithTexts(<Panel />)
  const field = screen.getByLabelText<HTMLInputElement>('Name')
  const type = (value: string) => fireEvent.change(field, { target: { value } })

  type('Quiet a')
  expect([field.value, zone.name]).toEqual(['Quiet a', 'Quiet'])
  await expect.poll(() => zone.name).toBe('Quiet a')
  type('Quiet ar')
  fireEvent.blur(field)
  expect(zone.name).toBe('Quiet ar')
  type('Quiet area')
  runInAction(() => void (zone.isOpen = false))
  await expect.poll(() => zone.name).toBe('Quiet area')
})

test('what somebody types right after drawing replaces the proposed name, and Enter leads on', async () => {
  const onChange = vi.fn<(name: string) => void>()
  const onNamed = vi.fn<(isLast: boolean) => void>()
  drawWithTexts(<NameField name="Desk" error={undefined} {...{ onChange, onNamed }} />)
  await userEvent.keyboard('2.14{Enter}')
  expect(onNamed.mock.calls).toEqual([[false]])
  await expect.poll(() => onChange.mock.lastCall).toEqual(['2.14'])
})
