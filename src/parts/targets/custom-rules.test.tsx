/*
 * Runs the rule lists for people and for displays against a made-up instance, from the button that
 * adds a rule to the rows of those it reaches. Each test draws one list inside a small host that
 * keeps the rules, as a real screen would, next to the host that shows the dialogs. The first test
 * adds and removes rules, the second edits one of several stored rules. Both read the outcome from
 * the grid, and the second also from what the list reported.
 */
import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { type ComponentType, useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { device } from '~instance/devices/device'
import { location } from '~instance/locations/location'
import { person } from '~instance/people/person'
import { userGroup } from '~instance/user-groups/user-group'
import type { RuleCriterion, RulesCriteria } from '~/data/targets/target-rules'
import DialogHost from '~/kit/overlays/dialog-host'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { drawWithTexts } from '~/testing/texts'
import type { CustomRulesProps } from './custom-rules'
import { DeviceCustomRules } from './device-custom-rules'
import './dialogs'
import { UserCustomRules } from './user-custom-rules'

/**
 * Mill Yard lies below Pellandry. The gate stands in the lower location and the lift in the upper
 * one, so a rule for Pellandry shows whether lower locations count.
 */
const top = location({ name: 'Pellandry', type: 'Default' })
const mill = location({ name: 'Mill Yard', parentId: top.id })
const team = userGroup({ name: 'House team', networkId: top.id })
/**
 * Without group ids the person belongs to no group. That is Jonas, whom a rule for the house team
 * must not list.
 */
const somebody = (firstName: string, groupIds: string[] = []) =>
  person({ firstName, lastName: 'Okafor', homeNetworkId: top.id, groupIds })
const maya = { ...somebody('Maya', [team.id]), rights: ['#'] }
const people = [maya, somebody('Hannah', [team.id]), somebody('Emre', [team.id]), somebody('Jonas')]
const gate = device({ name: 'Gate', networkId: mill.id })
const lift = device({ name: 'Lift', networkId: top.id })

beforeEach(async () => {
  pretendDesk()
  vi.spyOn(window, 'scrollTo').mockReturnValue()
  await startInstance({ locations: [top, mill], people, userGroups: [team], devices: [gate, lift], as: maya })
})

/**
 * Returns the simulated user and an array that grows by one entry with every change the list
 * reports, oldest first.
 */
function draw(List: ComponentType<CustomRulesProps>, given: RulesCriteria = []) {
  const reported: RulesCriteria[] = []
  function Host() {
    const [rules, setRules] = useState(given)
    // Records the rules and also feeds them back as the model. Without the second step the list
    // would go on showing the rules it began with.
    const take = (next: RulesCriteria) => {
      reported.push(next)
      setRules(next)
    }
    return <List model={rules} onChange={take} />
  }
  drawWithTexts(
    <>
      <Host />
      <DialogHost />
    </>,
  )
  return { user: userEvent.setup(), reported }
}

/**
 * The first word of the name in each row: "Maya Okafor" becomes "Maya". A row without a name would
 * give undefined and so fail the comparison.
 */
const reached = () =>
  within(screen.getByRole('grid'))
    .getAllByRole('row')
    .map((row) => row.querySelector('bdi')?.textContent.split(' ')[0])
/**
 * Tries again until the names match, as the rows arrive some time after a rule has changed. Their
 * order counts too.
 */
const expectReached = (...names: string[]) => waitFor(() => expect(reached()).toEqual(names))

test('a group less one person lists the others, with their addresses; without the exclusion that person is back', async () => {
  const { user } = draw(UserCustomRules)
  // Goes through the dialog once. Its code is imported on demand, so the first look inside has to
  // wait for it.
  const add = async (typed: string, choice: 'Include' | 'Exclude') => {
    await user.click(screen.getByRole('button', { name: 'Add rule' }))
    await user.click(await screen.findByRole('radio', { name: choice }))
    const save = screen.getByRole<HTMLButtonElement>('button', { name: 'Save' })
    // Nothing can be saved before a target is chosen; picking the option below is what enables the
    // button.
    expect(save.disabled).toBe(true)
    await user.type(screen.getByRole('combobox'), typed)
    await user.click(await screen.findByRole('option', { name: new RegExp(typed) }))
    await user.click(save)
  }
  await add('House team', 'Include')
  await expectReached('Maya', 'Hannah', 'Emre')
  await screen.findAllByText('hannah.okafor@pellandry.example')
  // The group still reaches Hannah, so her absence afterwards shows that the exclusion outweighs
  // it.
  await add('Hannah', 'Exclude')
  await expectReached('Maya', 'Emre')
  await user.click(screen.getByRole('button', { name: /Remove the rule “Excludes 'Hannah Okafor'”/ }))
  await expectReached('Maya', 'Hannah', 'Emre')
})

test('stored rules keep everything that nobody edits, and a location reaches all below it', async () => {
  const lobby: RuleCriterion = {
    targetType: 'DeviceId',
    operator: 'Equals',
    value: lift.id,
    device: { id: lift.id, name: 'Lift', deviceType: 'android' },
  }
  const place: RuleCriterion = {
    targetType: 'NetworkId',
    operator: 'Equals',
    value: top.id,
    network: { id: top.id, name: 'Pellandry', type: 'Default' },
  }
  const tag: RuleCriterion = { targetType: 'DeviceTag', operator: 'Equals', value: 'outdoors' }
  // Four filters that differ in what they hold: a device, a location, a tag, and a tag joined to a
  // location by And. Only the first is edited below.
  const filters = [
    { operator: 'Or', criterias: [lobby] },
    { operator: 'Or', criterias: [place] },
    { operator: 'Or', criterias: [tag] },
    { operator: 'And', criterias: [tag, place] },
  ] as const
  // Copies each list of criteria, since "as const" makes them read-only and the model takes ones
  // that can change.
  const stored = [{ filters: filters.map(({ operator, criterias }) => ({ operator, criterias: [...criterias] })) }]
  const { user, reported } = draw(DeviceCustomRules, stored)
  await expectReached('Gate', 'Lift')
  // A rule for a tag is not offered as a button to edit.
  expect(screen.queryByRole('button', { name: /^Includes tag/ })).toBeNull()

  await user.click(screen.getByRole('button', { name: /^Includes 'Lift'/ }))
  await user.type(await screen.findByRole('combobox'), 'Gate')
  await user.click(await screen.findByRole('option', { name: /Gate/ }))
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(reported).toHaveLength(1))
  const [edited, ...others] = reported[0]![0]!.filters
  // The three filters after the edited one must come back with equal contents, And included.
  expect(others).toEqual(filters.slice(1))
  // The edit adds the gate to the lift within the same filter, so one criterion becomes two and
  // the lift stays first.
  expect(edited?.criterias).toMatchObject([
    { targetType: 'DeviceId', value: lift.id, device: { name: 'Lift' } },
    { targetType: 'DeviceId', value: gate.id, device: { name: 'Gate' } },
  ])
})
