import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { type ComponentProps, useState } from 'react'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { Button } from '~/kit/buttons/button'
import { ModalFooter } from '~/kit/overlays/dialog-parts'
import { pretendDesk } from '~/testing/desk'
import { RequestFailure } from '~/platform/requests/request-service'
import { drawWithTexts } from '~/testing/texts'
import { ComboBox } from './combo-box'
import { SavedTogether } from './saved-together'
import { type RowRange, type SuggestionRow, type TypedValue, textOfRow } from './suggestions'

type Value = SuggestionRow | TypedValue | null

const people = ['Hannah Vogt', 'Samir Haddad', 'Maya Okafor'].map((label, index) => ({ id: String(index), label }))
const findPeople = async (text: string) =>
  people.filter((person) => person.label.toLowerCase().includes(text.toLowerCase()))

function renderHostField(props: Partial<ComponentProps<typeof ComboBox>>) {
  const [onChange, onSave] = [vi.fn<(value: Value) => void>(), vi.fn()]
  function Form() {
    const [value, setValue] = useState<Value>(null)
    const change = (value: Value) => {
      onChange(value)
      setValue(value)
    }
    return <ComboBox label="Host" value={value} onChange={change} retrieveItemsAsync={findPeople} {...props} />
  }
  drawWithTexts(
    <SavedTogether>
      <Form />
      <ModalFooter>
        <Button onClick={onSave}>Save</Button>
      </ModalFooter>
    </SavedTogether>,
  )
  return { onChange, onSave, user: userEvent.setup(), input: screen.getByRole('combobox', { name: 'Host' }) }
}

const shownRows = () => screen.queryAllByRole('option').map((option) => option.textContent)

// As on a desk: people type in the field itself.
beforeEach(() => {
  pretendDesk()
})

describe('ComboBox', () => {
  test('shows only hits for the last text typed when answers overtake each other', async () => {
    const answers = new Map<string, (rows: SuggestionRow[]) => void>()
    const { user, input } = renderHostField({
      retrieveItemsAsync: (text) => new Promise((resolve) => answers.set(text, resolve)),
    })
    await user.type(input, 'ha')
    await waitFor(() => expect(answers.has('ha')).toBe(true))
    await user.type(input, 'n')
    await waitFor(() => expect(answers.has('han')).toBe(true))

    answers.get('han')?.([{ id: '1', label: 'Hannah' }])
    await waitFor(() => expect(shownRows()).toEqual(['Hannah']))
    await act(async () => answers.get('ha')?.([{ id: '2', label: 'Haddad' }]))
    expect(shownRows()).toEqual(['Hannah'])
  })

  test('asks for the next page by the server’s position, headings included', async () => {
    const pages: RowRange[] = []
    const rows = Array.from({ length: 90 }, (_, index) =>
      index % 30 === 0 ? { label: `Town ${index}`, _isGroup: true } : { id: `${index}`, label: `House ${index}` },
    )
    const { user, input } = renderHostField({
      retrieveItemsAsync: async (_, page) => {
        pages.push(page)
        return { items: rows.slice(page.start, page.start + page.limit), size: rows.length }
      },
    })
    await user.click(input)
    await waitFor(() => expect(shownRows()).not.toHaveLength(0))
    const firstPage = shownRows().length
    await user.keyboard('{ArrowUp}{ArrowDown}')
    await waitFor(() => expect(shownRows().length).toBeGreaterThan(firstPage))

    expect(pages.map((page) => page.start)).toEqual([0, pages[0]?.limit])
    expect(new Set(shownRows()).size).toBe(shownRows().length)
  })

  test('says when the list fails, and tries again by keyboard', async () => {
    let isOnline = false
    const { user, input } = renderHostField({
      retrieveItemsAsync: async (text) => {
        if (!isOnline) throw new Error('offline')
        return findPeople(text)
      },
    })
    await user.click(input)
    await screen.findByText('The list didn’t load')
    isOnline = true
    await user.keyboard('{ArrowDown}{Enter}')
    await waitFor(() => expect(shownRows()).toContain('Maya Okafor'))

    isOnline = false
    await user.type(input, 'Jonas')
    await screen.findByText('The list didn’t load')
    expect(shownRows()).toEqual(['Try again'])
  })

  test.each([
    { typed: 'ha', keys: '{Enter}', gets: people[0], why: 'the first hit' },
    { typed: 'haddád sam', keys: '{Enter}', gets: people[1], why: 'whom all words mean, accents aside' },
    { typed: 'Jonsa', keys: '{Enter}', gets: undefined, why: 'nobody who is offered whatever people type' },
    { typed: 'maya okafor', keys: '{Tab}', gets: people[2], why: 'a row that is called just so' },
    { typed: 'maya okafor', keys: '{Escape}{Tab}', gets: people[2], why: 'the same without its list' },
    { typed: 'Elif', keys: '{Tab}', gets: undefined, why: 'nothing for an unknown text' },
    {
      typed: 'Elif',
      keys: '{Tab}',
      allowCustomValues: true,
      gets: { value: 'Elif' },
      why: 'the text where it may be any',
    },
  ])('typing “$typed” and $keys chooses $why', async ({ typed, keys, gets, allowCustomValues }) => {
    const { user, input, onChange } = renderHostField({
      allowCustomValues,
      retrieveItemsAsync: async (text) => (/^(Jon|had)/.test(text) ? people : findPeople(text)),
    })
    await user.type(input, typed)
    await waitFor(() => expect(screen.getByRole('listbox')).toHaveProperty('ariaBusy', 'false'))
    await user.keyboard(keys)

    await waitFor(() => expect(onChange.mock.calls).toEqual(gets ? [[gets]] : []))
    expect(input).toHaveProperty('value', gets ? textOfRow(gets) : keys === '{Enter}' ? typed : '')
  })

  test('Enter counts although the list comes later, unless people have typed on', async () => {
    const { user, input, onChange } = renderHostField({
      allowCustomValues: true,
      isCustomValue: (text) => text.includes('@'),
    })
    await user.type(input, 'ha{Enter}nn')
    await waitFor(() => expect(shownRows()).toEqual(['Hannah Vogt']))
    expect(onChange).not.toHaveBeenCalled()
    await user.clear(input)
    await user.type(input, 'maya{Enter}{Tab}')
    await waitFor(() => expect(onChange.mock.calls).toEqual([[people[2]]]))
    expect(input).toHaveProperty('value', 'Maya Okafor')
  })

  test.each([
    { keys: '{ArrowDown}', field: 'an action below', props: { footerItems: [{ label: 'Invite', onClick() {} }] } },
    { keys: '{ArrowDown}', field: 'the text as a choice', props: { allowCustomValues: true } },
    { keys: '{ArrowDown}{Enter}', field: 'an Enter that comes too early', props: {} },
  ])('with $field, the arrow key leads to the first row although that comes later', async ({ keys, props }) => {
    const answers = new Map<string, (rows: SuggestionRow[]) => void>()
    const { user, input, onChange } = renderHostField({
      ...props,
      retrieveItemsAsync: (text) => new Promise((resolve) => answers.set(text, resolve)),
    })
    await user.type(input, `Jonsa${keys}`)
    await waitFor(() => expect(answers.has('Jonsa')).toBe(true))
    await act(async () => answers.get('Jonsa')?.(people))
    expect(document.querySelector('[data-active]')?.textContent).toBe('Hannah Vogt')
    expect(onChange).not.toHaveBeenCalled()
    await user.keyboard('{Enter}')
    expect(onChange.mock.calls).toEqual([[people[0]]])
  })

  test('a name whose search gets lost stays, and counts once the line is back', async () => {
    let isLost = true
    const { user, input, onChange } = renderHostField({
      retrieveItemsAsync: async (text) => {
        if (isLost) throw new RequestFailure(undefined, 'HTTP request failed')
        return findPeople(text)
      },
    })
    await user.type(input, 'maya okafor{Tab}')
    await screen.findByText(/couldn’t be looked up/)
    expect(input).toHaveProperty('value', 'maya okafor')
    await user.keyboard('{Shift>}{Tab}{/Shift}{ArrowDown}')
    await waitFor(() => expect(shownRows()).toEqual(['Try again']))
    await user.tab()
    isLost = false
    window.dispatchEvent(new Event('online'))
    await waitFor(() => expect(onChange.mock.calls).toEqual([[people[2]]]))
  })

  test('a name counts although people press “Save” before the list comes, which waits for it, or leads back', async () => {
    const answers = new Map<string, (rows: SuggestionRow[]) => void>()
    const { user, input, onChange, onSave } = renderHostField({
      retrieveItemsAsync: (text) => new Promise((resolve) => answers.set(text, resolve)),
    })
    const save = screen.getByRole('button', { name: 'Save' })
    const typeAndSave = async (name: string) => {
      await user.clear(input)
      await user.type(input, name)
      await user.click(save)
      await waitFor(() => expect(answers.has(name)).toBe(true))
      expect([input, save]).toMatchObject([{ value: name }, { ariaBusy: 'true' }])
    }
    await typeAndSave('maya okafor')
    expect(onSave).not.toHaveBeenCalled()
    await act(async () => answers.get('maya okafor')?.(people))
    expect(onChange.mock.calls).toEqual([[people[2]]])
    expect(onSave).toHaveBeenCalledTimes(1)

    await typeAndSave('Elif')
    await act(async () => answers.get('Elif')?.([]))
    screen.getByText(/isn’t known/)
    expect(document.activeElement).toBe(input)
    expect(onSave).toHaveBeenCalledTimes(1)
  })

  test.each([
    ['by keyboard', () => userEvent.keyboard('{Tab}{Enter}')],
    // It doesn't leave the field, and neither does Enter there.
    ['by a screen reader', async () => act(() => screen.getByRole('button', { name: 'Save' }).click())],
  ])('a name also counts before “Save” that is pressed %s', async (_, press) => {
    let answer = (_rows: SuggestionRow[]) => {}
    const answered = new Promise<SuggestionRow[]>((resolve) => (answer = resolve))
    const { user, input, onChange, onSave } = renderHostField({ retrieveItemsAsync: () => answered })
    await user.type(input, 'maya okafor')
    await press()
    answer(people)
    await waitFor(() => expect(onSave).toHaveBeenCalledTimes(1))
    expect(onChange).toHaveBeenCalledBefore(onSave)
  })

  test('hands the typed text to the actions below the list', async () => {
    const invite = vi.fn<(typed: { keywords: string }) => void>()
    const { user, input } = renderHostField({ footerItems: [{ label: 'Invite', onClick: invite }] })
    await user.type(input, 'Elif')
    await user.click(await screen.findByRole('option', { name: 'Invite' }))
    expect(invite).toHaveBeenCalledWith({ keywords: 'Elif' })
  })
})
