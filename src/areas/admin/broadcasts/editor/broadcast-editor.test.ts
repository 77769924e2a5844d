/*
 * Tests the editor's logic without drawing it, against a pretended server whose stored records can
 * be read back. Each test opens an editor through `readOpening`, changes its session in place as
 * the steps of the editor would, and then looks at gaps, problems or what `save` has stored. The
 * two broadcasts differ in what an edit could spoil: one has targets with exceptions, the other a
 * recurring schedule.
 */
import { parseDateTime } from '@internationalized/date'
import { beforeEach, expect, test } from 'vitest'
import { broadcast, inApp, onDisplays, rulesFor, rulesWithout } from '~instance/broadcasts/broadcast'
import { change } from '~/platform/records'
import { startInstance } from '~/testing/instance'
import { harbourHouse, hannah, jonas, locations, maya, millYard } from '~/testing/people'
import { createBroadcastEditor, readOpening } from './broadcast-editor'
import { ruleForAll } from './targets/target-choices'

const waiting = { run: undefined, networkId: millYard.id }
const move = broadcast(
  { title: 'The move begins', message: '<p>On Monday.</p>' },
  {
    ...waiting,
    type: 'Immediate',
    immediateEnd: { endType: 'EndTime', endAt: '2024-05-01T09:00:00', timeZone: 'Europe/Amsterdam' },
    userTargetConfiguration: inApp([
      ...rulesFor('NetworkId', millYard.id, harbourHouse.id),
      ...rulesWithout('UserId', jonas.id),
    ]),
    deviceTargetConfiguration: onDisplays(rulesFor('DeviceId', 'gate', 'goods')),
  },
)
/**
 * The start is a Tuesday though it recurs on first Mondays, and the last day ends at
 * 22:59:59.999Z, which is 23:59:59.999 on a summer clock in Lisbon. Both have to survive an edit
 * of the text.
 */
const siren = broadcast(
  { title: 'Siren', message: '<p>A test.</p>' },
  {
    ...waiting,
    type: 'Schedule',
    schedule: {
      type: 'Standard',
      // A Tuesday.
      startAt: '2024-05-14T11:00:00',
      timeZone: 'Europe/Lisbon',
      standardScheduleEnd: { endType: 'Duration', duration: '00:10:00' },
      recurrence: {
        pattern: { type: 'RelativeMonthly', interval: 1, daysOfWeek: ['Monday'], weekIndex: 'first' },
        range: { type: 'EndDate', endDate: '2044-06-30T22:59:59.999Z' },
      },
    },
  },
)

let instance: Awaited<ReturnType<typeof startInstance>>
// A new instance for each test, because the tests save into its data.
beforeEach(async () => {
  instance = await startInstance({ as: maya, locations, people: [hannah, jonas], broadcasts: [move, siren] })
})

const open = async (id?: string, listed?: { id?: string; name?: string }) =>
  createBroadcastEditor(await readOpening(id, listed))
const stored = (id: string) => instance.data.broadcasts.get(id)

test.each([{ one: move }, { one: siren }])(
  'a new text for “$one.content.title” changes nothing else',
  async ({ one }) => {
    const before = stored(one.id)
    const editor = await open(one.id)
    // Opening alone must not make it dirty, and a stored broadcast has no gap, however old its
    // times are.
    expect([editor.isDirty(), editor.findGap('summary')]).toEqual([false, undefined])
    change(editor.session.edit, { message: '<p>Now.</p>' })
    expect(await editor.save()).toBe(true)

    // `updatedAt` is left out of the comparison, since saving may change it.
    const { content, updatedAt: _, ...after } = stored(one.id)
    expect(content.message).toBe('<p>Now.</p>')
    expect(after).toMatchObject({
      networkId: millYard.id,
      type: before.type,
      schedule: before.schedule,
      deviceTargetConfiguration: before.deviceTargetConfiguration ?? null,
      userTargetConfiguration: before.userTargetConfiguration,
    })
    // Correcting an old one sends nothing.
    expect([after.run, instance.data.broadcastRuns.all()]).toEqual([undefined, []])
  },
)

test('two people at one broadcast both keep their changes, and of two titles the later one stays', async () => {
  // Both open before either saves, so each compares with the same old state. The second save
  // carries the old title as unchanged, and therefore must not bring it back.
  const [one, other] = [await open(move.id), await open(move.id)]
  change(one.session.edit, { title: 'We are moving' })
  change(other.session.targets.device, { filter: 'None', rules: [] })
  expect([await one.save(), await other.save()]).toEqual([true, true])
  expect(stored(move.id)).toMatchObject({ content: { title: 'We are moving' }, deviceTargetConfiguration: null })

  // This editor still knows the title from its opening. Its own title differs from that one, so it
  // is sent and replaces “We are moving”.
  change(other.session.edit, { title: 'Moving day' })
  await other.save()
  expect(stored(move.id).content.title).toBe('Moving day')
})

test('“All” are those of the place for which it was made, wherever somebody works who edits it', async () => {
  const editor = await open(undefined, { id: millYard.id, name: 'Mill Yard' })
  const { edit, targets } = editor.session
  change(edit, { title: 'Soup', message: '<p></p>' })
  // Markup without text is no message: the title is there, yet the first section still has a gap.
  expect(editor.findGap('edit')).toBe('edit')
  change(edit, { message: '<p>It is out.</p>' })
  // With the text filled in, the search gets past “edit” and stops at the next section, as nobody
  // is targeted yet.
  expect(editor.findGap('summary')).toBe('targets')
  change(targets.user, { filter: 'All', rules: ruleForAll(editor.location) })
  await editor.save()

  const made = instance.data.broadcasts.all().find(({ content }) => content.title === 'Soup')
  const again = await open(made?.id)
  expect([again.location.name, again.session.targets.user.filter]).toEqual(['Mill Yard', 'All'])
  // Saving another title writes the model again from the session, which is where “All” could come
  // to mean a different place.
  change(again.session.edit, { title: 'No soup' })
  await again.save()
  // The defaults let a missing rule end as undefined, so the check below fails with a readable
  // difference rather than an error while unpacking.
  const [{ filters: [filter] = [] } = {}] = stored(String(made?.id)).userTargetConfiguration?.rules ?? []
  expect(filter?.criterias.map(({ value }) => value)).toEqual([millYard.id])
})

test('what is over by now can’t be planned', async () => {
  const editor = await open(siren.id)
  const { schedule } = editor.session.schedule
  // Stored times are exempt from the check while they are unchanged; this change ends that.
  // Without recurrence, 11:00 to 12:00 on that one day in 2024 is past.
  change(schedule, { recurrence: null, endType: 'EndTime', endAt: parseDateTime('2024-05-14T12:00') })
  expect(editor.findProblems().end).toMatch(/over already/)
  // 06:00 lies before the start at 11:00 on the same day, which gets a different explanation than
  // an end that has passed.
  change(schedule, { endAt: parseDateTime('2024-05-14T06:00') })
  expect(editor.findProblems().end).toMatch(/over midnight/)
  expect(editor.findGap('summary')).toBe('schedule')
})
