import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { getLanguage, setLanguage } from '~/platform/texts/texts'
import {
  daterange,
  daterangeGroup,
  datetime,
  duration,
  durationInWords,
  formatDate,
  recentDays,
  timeago,
  useDateTimeFormat,
} from './format'

// Local times throughout, so that the tests hold in every zone.
const now = new Date(2025, 5, 18, 12, 0)
const at = (year: number, month: number, day: number, hour = 9) => new Date(year, month - 1, day, hour)
const on = (month: number, day: number, hour = 14, minute = 30) => new Date(2025, month - 1, day, hour, minute)

beforeEach(() => {
  vi.useFakeTimers({ now, toFake: ['Date'] })
})

afterEach(async () => {
  vi.useRealTimers()
  await setLanguage('en')
})

describe('formatDate', () => {
  const date = new Date(2025, 2, 5, 14, 7)

  it.each([
    [{ date }, 'March 05, 2025 02:07 PM'],
    [{ date, excludeCurrentYear: true }, 'March 05 02:07 PM'],
    [{ date, format: 'MMM D, YYYY', excludeCurrentYear: true }, 'Mar 5'],
    [{ date: '2024-12-31', format: 'MMM D, YYYY', excludeCurrentYear: true }, 'Dec 31, 2024'],
    [{ date: '2025-01-01', format: 'MMM D, YYYY', excludeCurrentYear: true }, 'Jan 1'],
    [{ date: '2025-01-01T02:00:00Z', format: 'MMM D, HH:mm', timeZone: 'America/New_York' }, 'Dec 31, 21:00'],
    [{ date: '2025-07-01T02:00:00Z', format: 'MMM D, HH:mm', timeZone: 'India Standard Time' }, 'Jul 1, 07:30'],
    [{ date: '2025-03-05 00:07', format: '[on] dddd, M/D/YY [at] h:mma' }, 'on Wednesday, 3/5/25 at 12:07am'],
    [{ date: 'soon' }, 'Invalid Date'],
  ])('%o', (options, text) => expect(formatDate(options)).toBe(text))

  it.each([
    ['zh-Hans', '三月'],
    ['fr-CA', 'mars'],
    ['ar', 'مارس'],
    ['tlh', 'March'],
  ])('writes months in %s', (locale, month) => {
    expect(formatDate({ date, format: 'MMMM', locale })).toBe(month)
  })
})

describe('the range of an event', () => {
  const { getDateRangeLabel } = useDateTimeFormat()

  it.each([
    ['two years', at(2025, 12, 30), at(2026, 1, 2), false, 'Dec 30, 2025 - Jan 2, 2026'],
    ['two months', at(2025, 3, 30), at(2025, 4, 2), true, 'Mar 30 - Apr 2 · All day'],
    ['two months of another year', at(2024, 3, 30), at(2024, 4, 2), false, 'Mar 30, 2024 - Apr 2, 2024'],
    ['three days', at(2025, 3, 5), at(2025, 3, 7), false, 'Mar 5 - 7'],
    ['three days of another year', at(2024, 3, 5), at(2024, 3, 7), false, 'Mar 5 - Mar 7, 2024'],
    ['a whole day', at(2025, 3, 5), at(2025, 3, 5), true, 'All day'],
    ['a whole day of another year', at(2024, 3, 5), at(2024, 3, 5), true, 'Mar 5, 2024 · All day'],
    ['some hours', at(2025, 3, 5), at(2025, 3, 5, 17), false, '09:00 AM - 05:00 PM'],
    ['some hours of another year', at(2024, 3, 5), at(2024, 3, 5, 17), false, 'Mar 5, 2024, 09:00 AM - 05:00 PM'],
    ['no date', 'soon', at(2025, 3, 5), false, 'Invalid Date Range'],
  ])('over %s', (_, start, end, isAllDay, text) => expect(getDateRangeLabel(start, end, isAllDay)).toBe(text))

  it('names the day when asked', () => {
    expect(getDateRangeLabel(at(2025, 3, 5), at(2025, 3, 5, 17), false, true)).toBe('Mar 5, 09:00 AM - 05:00 PM')
  })
})

describe('relative times', () => {
  const seconds = 1000
  const days = 86_400 * seconds

  it.each([
    [45 * seconds, 'now', 'now'],
    [-5 * days, 'now', 'now'],
    [90 * seconds, '2 minutes ago', '2min ago'],
    [3599 * seconds, '1 hour ago', '1h ago'],
    [23.8 * 3600 * seconds, '1 day ago', '1d ago'],
    [6.6 * days, '1 week ago', '1w ago'],
    [356 * days, '12 months ago', '12mo ago'],
    [540 * days, '2 years ago', '2y ago'],
  ])('%d ms ago', (elapsed, full, short) => {
    const date = new Date(now.getTime() - elapsed)
    expect(timeago(date)).toBe(full)
    expect(timeago(date.toISOString(), { useAbbreviation: true })).toBe(short)
    expect(timeago(date, { includeAgo: false })).toBe(full.replace(' ago', ''))
  })
})

describe('display texts', () => {
  it.each([
    [on(6, 18), undefined, 'Today at 2:30 PM'],
    [on(6, 17), undefined, 'Yesterday at 2:30 PM'],
    [on(6, 19, 0, 0), 'd', 'Tomorrow'],
    [on(6, 20), undefined, 'Jun 20, 2025 at 2:30 PM'],
    [on(6, 20), 'd', 'Jun 20, 2025'],
    [on(6, 18), 't', '2:30 PM'],
    [on(6, 18), 'MMMM D', 'June 18'],
    [undefined, undefined, ''],
    ['soon', 'd', ''],
  ])('datetime %s %s', (date, format, text) => expect(datetime(date, format)).toBe(text))

  it('says today when it is today there', () => {
    vi.setSystemTime('2025-06-18T20:00:00Z')
    expect(datetime('2025-06-18T23:00:00Z', undefined, 'Asia/Tokyo')).toBe('Today at 8:00 AM')
    expect(datetime('2025-06-19T16:00:00Z', 'd', 'Asia/Tokyo')).toBe('Tomorrow')
  })

  it('writes dates, spans and lengths as people do in their language', async () => {
    const { getDateRangeLabel } = useDateTimeFormat()
    const ago = new Date(now.getTime() - 3 * 86_400_000)
    // Browsers differ in their blanks.
    const write = () =>
      [
        datetime(on(10, 20), 'lll'),
        formatDate({ date: on(10, 5), locale: getLanguage() }),
        datetime(on(10, 5), 'DD'),
        getDateRangeLabel(at(2025, 3, 5), at(2025, 3, 7)),
        daterange(on(3, 2), on(4, 5), 'd'),
        daterange(on(6, 20, 9, 0), on(6, 20, 17), 'LT'),
        timeago(ago),
        timeago(ago, { includeAgo: false }),
        timeago(now),
        durationInWords(90),
        duration(3930),
      ].map((text) => text.replaceAll(/\s/g, ' '))
    await setLanguage('de')
    expect(write()).toEqual([
      '20. Okt. 2025, 14:30',
      '5. Oktober 2025 um 14:30',
      '5',
      '5.–7. März',
      '2. März – 5. Apr. 2025',
      '09:00–17:30 Uhr',
      'vor 3 Tagen',
      '3 Tage',
      'jetzt',
      '1 Std. 30 Min.',
      '1 Std. 5 Min. 30 Sek.',
    ])
    expect(daterange(ago, 'soon', 'LT')).toContain('Invalid')
    await setLanguage('da')
    expect(datetime(on(6, 22, 13), 'dddd, LT')).toBe('søndag kl. 13.30')
    await setLanguage('fi')
    expect(datetime(on(6, 22, 13), 'dddd, LT')).toBe('sunnuntaina klo 13.30')
    await setLanguage('sv')
    expect([durationInWords(1440), durationInWords(14_400)]).toEqual(['1\u00A0dag', '10\u00A0dagar'])
    await setLanguage('th')
    expect(datetime(on(10, 20), 'll')).toBe('20 ต.ค. 2025')
    await setLanguage('ja')
    expect(write()).toEqual(expect.arrayContaining(['9:00～17:30', '3日前', '1時間30分']))
    expect(timeago(ago, { includeAgo: false })).toBe('3日前')
    expect(datetime(on(6, 22, 13), 'dddd, LT')).toBe('日曜日 13:30')
    await setLanguage('ar')
    expect(write().join()).not.toMatch(/[٠-٩]/)
  })

  it.each([
    [on(6, 18, 0), on(6, 18, 23), 'today', 'Today'],
    [on(6, 17, 0), on(6, 17, 23), 'yesterday', 'Yesterday'],
    [on(6, 12), on(6, 18), 'last 7 days', 'Last 7 days'],
    [on(5, 20), on(6, 18), 'last 30 days', 'Last 30 days'],
    [on(6, 17), on(6, 18), undefined, 'Jun 17, 2025 - Jun 18, 2025'],
    [on(6, 11), on(6, 17), undefined, 'Jun 11, 2025 - Jun 17, 2025'],
    [on(6, 2), on(6, 2), undefined, 'Jun 2, 2025'],
  ])('daterange of days from %s to %s', (start, end, name, text) => {
    expect(recentDays(start, end)).toBe(name)
    expect(daterange(start, end, 'd')).toBe(text)
  })

  it('daterange takes other formats, times and an open end', () => {
    expect(daterange(on(3, 2), on(4, 5), 'MMMM D')).toBe('March 2 - April 5')
    expect(daterange(on(3, 2), on(3, 2, 16, 0))).toBe('Mar 2, 2025 at 2:30 PM - 4:00 PM')
    const today = new Date(now)
    const tonight = on(today.getMonth() + 1, today.getDate(), 22, 0)
    const tomorrow = on(today.getMonth() + 1, today.getDate() + 1, 5, 0)
    expect(daterange(tonight, tomorrow)).toBe('Today at 10:00 PM - Tomorrow at 5:00 AM')
    expect(daterange(on(3, 2), null, 'd')).toBe('Mar 2, 2025')
  })

  it.each([
    ['2024-12-30T09:00', '2025-01-02T17:00', 'Dec 30, 2024 - Jan 2, 2025'],
    ['2025-01-30T09:00', '2025-02-02T17:00', 'Jan 30 - Feb 2, 2025'],
    ['2025-01-05T09:00', '2025-01-05T10:30', 'Jan 5, 2025'],
    ['2025-01-05T09:00', '2025-01-09T10:30', 'Jan 5 - 9, 2025'],
  ])('daterangeGroup from %s to %s', (start, end, text) => expect(daterangeGroup(start, end)).toBe(text))

  it('daterangeGroup with times', () => {
    expect(daterangeGroup('2025-01-05T09:00', '2025-01-05T10:30', {}, true, true)).toBe('Jan 5 at 9:00am - 10:30am')
    expect(daterangeGroup('2025-01-05T09:00', '2025-01-06T17:00', { month: 'MMMM' }, true)).toBe(
      'January 5, 2025 at 9:00am - January 6, 2025 at 5:00pm',
    )
  })

  it.each([
    [0, 'Default'],
    [undefined, 'Default'],
    [30, '30s'],
    [3930, '1h 5min 30s'],
    [7200, '2h'],
  ])('duration of %s', (length, text) => expect(duration(length)).toBe(text))

  it.each([
    [15, '15 minutes'],
    [90, '1 hour 30 minutes'],
    [1440, '1 day'],
    [10 * 1440, '10 days'],
    [14 * 1440, '2 weeks'],
  ])('%s minutes in words', (minutes, text) => expect(durationInWords(minutes)).toBe(text))
})
