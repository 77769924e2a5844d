import { afterEach, expect, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { setLanguage } from '~/platform/texts/texts'
import { nameDay } from './listed-visit'

afterEach(() => setLanguage('en'))

test.each(['en', 'de'])('a day without a name of its own has its weekday in each language: %s', async (language) => {
  await setLanguage(language)
  const [near, far] = [1, 5].map((days) => nameDay({ startAt: fromNow({ days }) }))
  expect(near).toBe('Tomorrow')
  expect(far).toMatch(/^\p{Lu}\p{L}+(day|tag|woch), /u)
})
