import { toJS } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { userService } from '~/data/users/user-service'
import { userUIService } from '~/data/users/user-ui-service'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah as anybody, jonas, locations, maya as owner } from '~/testing/people'
import { createPersonForm } from './person-form'

const maya = { ...owner, phoneNumber: '+44 7700 900114' }
const hannah = { ...anybody, department: 'House', jobTitle: 'Site manager' }

beforeEach(() => toasts.clear())

async function openForm() {
  const { data, signInAs } = await startInstance({ locations, people: [hannah, jonas], as: maya })
  const person = await userService.getProfileUser(hannah.id)
  return { data, signInAs, person, form: createPersonForm(person) }
}

test('counts what differs, sends only that, and tells the screens that show the person', async () => {
  const { data, person, form } = await openForm()
  const heard = vi.fn<(event: unknown) => void>()
  userUIService.subscribe(heard)

  form.change('jobTitle', ' Keeper of the keys ')
  form.change('department', 'Kiln')
  form.change('department', `${hannah.department} `)
  expect(toJS(form.changed)).toEqual(['jobTitle'])

  data.people.change(hannah.id, { biography: 'Written by somebody else meanwhile.' })
  await form.save()
  expect(data.people.get(hannah.id)).toMatchObject({
    jobTitle: 'Keeper of the keys',
    biography: 'Written by somebody else meanwhile.',
  })
  expect(form.changed).toHaveLength(0)
  expect(person.jobTitle).toBe(hannah.jobTitle)
  expect(heard).toHaveBeenCalledTimes(1)
  expect(toasts.map(({ type }) => type)).toEqual(['success'])
})

test('shows beside the field what the server finds wrong, until that field is changed', async () => {
  const { form } = await openForm()
  form.change('phoneNumber', 'call me')
  expect(form.errors.phoneNumber).toBeDefined()

  form.change('phoneNumber', maya.phoneNumber)
  expect(form.errors).toEqual({})
  await form.save()
  expect(form.errors.phoneNumber).toContain('Maya Okafor')
  expect(form.changed).toHaveLength(1)
  form.change('phoneNumber', '')
  expect(form.errors).toEqual({})
  expect(toasts).toHaveLength(0)
})

test('whoever lost the right meanwhile reads so, and keeps what they typed', async () => {
  const { form, signInAs } = await openForm()
  await signInAs(jonas)
  form.change('jobTitle', 'Sailor')
  await form.save()
  expect(toasts[0]?.message).toContain('Only administrators')
  expect(form.draft.jobTitle).toBe('Sailor')
  expect(form.isSaving).toBe(false)
})
