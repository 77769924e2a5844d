/**
 * A date in English, written as the letters say: "MMM D, YYYY h:mm A". What stands in square brackets stays as it is. The
 * date shows the clocks' own time as if it were UTC.
 */
export function writeEnglishDate(pattern: string, clock: Date): string {
  const [YYYY = '', MM = '', DD = '', HH = '', mm = '', ss = ''] = clock.toISOString().split(/\D/)
  const month = months[clock.getUTCMonth()] ?? ''
  const weekday = weekdays[clock.getUTCDay()] ?? ''
  const written: Record<string, string> = {
    YYYY,
    YY: YYYY.slice(-2),
    MMMM: month,
    MMM: month.slice(0, 3),
    MM,
    dddd: weekday,
    ddd: weekday.slice(0, 3),
    DD,
    HH,
    hh: String(Number(HH) % 12 || 12).padStart(2, '0'),
    mm,
    ss,
    A: Number(HH) < 12 ? 'AM' : 'PM',
    a: Number(HH) < 12 ? 'am' : 'pm',
  }
  // One letter is the same as two, without the zero.
  const write = (letters: string) => written[letters] ?? written[letters.repeat(2)]?.replace(/^0/, '') ?? letters
  return pattern
    .replaceAll(/\[[^\]]*]|LTS?|L+|l+/g, (name) => named[name] ?? name)
    .replaceAll(/\[([^\]]*)]|([A-Za-z])\2*/g, (letters, literal?: string) => literal ?? write(letters))
}

/** Short names for whole formats. */
const named: Readonly<Record<string, string>> = {
  LT: 'h:mm A',
  LTS: 'h:mm:ss A',
  L: 'MM/DD/YYYY',
  LL: 'MMMM D, YYYY',
  LLL: 'MMMM D, YYYY h:mm A',
  LLLL: 'dddd, MMMM D, YYYY h:mm A',
  l: 'M/D/YYYY',
  ll: 'MMM D, YYYY',
  lll: 'MMM D, YYYY h:mm A',
  llll: 'ddd, MMM D, YYYY h:mm A',
}

const months = 'January February March April May June July August September October November December'.split(' ')
const weekdays = 'Sunday Monday Tuesday Wednesday Thursday Friday Saturday'.split(' ')
