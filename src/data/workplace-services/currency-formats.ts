import { getLanguage, getLocale } from '~/platform/texts/texts'

/** How the currencies are written in which services can be paid. */
export const currencyFormats: Readonly<Record<string, CurrencyFormat>> = {
  AUD: before('$'),
  CAD: before('$'),
  CHF: after('Fr'),
  EUR: before('€'),
  GBP: before('£'),
  INR: { ...before('₹'), getFormattedAmount: (amount) => `₹${amount}` },
  SAR: after('ر.س'),
  AED: after('د.إ'),
  USD: before('$'),
}

interface CurrencyFormat {
  symbol: string
  /** Where the symbol stands in a field for an amount, and where the amount does. */
  textPosition: 'prefix' | 'suffix'
  inputTextAlignment: 'left' | 'right'
  getFormattedAmount(amount: string): string
}

interface Price {
  amount: number
  currency: string
}

/** "£ 7.50" for three at 2.50, and "7,50 £" in French. Nothing for a currency that we can't write. */
export function writePrice({ amount, currency }: Price, count = 1): string | undefined {
  const format = Object.hasOwn(currencyFormats, currency) ? currencyFormats[currency] : undefined
  const sum = Math.round(amount * count * 100) / 100
  return format && getLanguage() !== 'en'
    ? new Intl.NumberFormat(getLocale(), { style: 'currency', currency, currencyDisplay: 'narrowSymbol' }).format(sum)
    : format?.getFormattedAmount(sum.toFixed(2))
}

function before(symbol: string): CurrencyFormat {
  return {
    symbol,
    textPosition: 'prefix',
    inputTextAlignment: 'left',
    getFormattedAmount: (amount) => `${symbol} ${amount}`,
  }
}

function after(symbol: string): CurrencyFormat {
  return {
    symbol,
    textPosition: 'suffix',
    inputTextAlignment: 'right',
    getFormattedAmount: (amount) => `${amount} ${symbol}`,
  }
}
