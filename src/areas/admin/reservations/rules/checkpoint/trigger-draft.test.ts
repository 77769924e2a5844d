// @vitest-environment node
import { expect, test } from 'vitest'
import { chooseEvent, isTriggerComplete, readTrigger, writeTrigger } from './trigger-draft'

const jonas = { id: 'jonas', name: 'Jonas' }
/**
 * A complete draft without an id, so writing it has to make a new one. The tests spread it and
 * change one thing at a time.
 */
const toJonas = { ...readTrigger(), name: 'Not passed', users: [jonas] }

test('what follows a checkpoint comes back as it was written, and keeps its id', () => {
  for (const [event, checkpointResults, commandTypes] of [
    ['Both', ['Pass', 'Fail'], []],
    ['Fail', ['Fail'], []],
    ['Cancelled', [], ['Cancelled']],
  ] as const) {
    // The label goes in before the event is chosen, which shows that a cancellation clears it
    // while results of the checkpoint keep it.
    const written = writeTrigger(chooseEvent({ ...toJonas, customLabels: ['late'] }, event))
    expect(written).toMatchObject({ checkpointResults, commandTypes, targets: [{ type: 'User', value: 'jonas' }] })
    expect(written.id).toMatch(/^new_/)
    expect(written.customLabels).toEqual(event === 'Cancelled' ? [] : ['late'])
    const opened = readTrigger(written)
    expect(opened).toMatchObject({ event, users: [jonas] })
    // Writing over the stored trigger has to give an equal one: the same id, not a second new one,
    // and the same record of the user.
    expect(writeTrigger(opened, written)).toEqual(written)
  }
})

test('somebody or something on the web has to hear of it', () => {
  expect(isTriggerComplete(toJonas)).toBe(true)
  expect(isTriggerComplete({ ...toJonas, name: ' ' })).toBe(false)
  expect(isTriggerComplete({ ...toJonas, userNotificationMediums: [] })).toBe(false)
  const endpoint = { ...toJonas, notificationType: 'HttpEndpoint' as const }
  expect(
    ['', 'javascript:alert(1)', 'HTTPS://Kiln.example/Done'].map((url) => isTriggerComplete({ ...endpoint, url })),
  ).toEqual([false, false, true])
  // A missing scheme becomes http here, not the usual https, and capitals in the path stay.
  const { targets } = writeTrigger({ ...endpoint, url: 'kiln.example/Done' })
  expect(targets).toEqual([{ type: 'Url', value: 'http://kiln.example/Done' }])
})
