import { observable, runInAction } from 'mobx'
import { writePrice } from '~/data/workplace-services/currency-formats'
import type { MenuItem } from '~/data/workplace-services/workplace-service'

/** Something from the menu, how many of it, and what the kitchen should know. */
export interface OrderLine extends MenuItem {
  amount: number
  instructions?: string
}

/** What somebody is about to order. */
export function createOrderStore() {
  const cart = observable({
    lines: [] as OrderLine[],
    get count(): number {
      return cart.lines.reduce((sum, { amount }) => sum + amount, 0)
    },
    /** Of each currency; empty where nothing costs anything. */
    get total(): string {
      const sums = new Map<string, number>()
      for (const { price, amount } of cart.lines) {
        if (price?.amount) sums.set(price.currency, (sums.get(price.currency) ?? 0) + price.amount * amount)
      }
      return [...sums].flatMap(([currency, amount]) => writePrice({ amount, currency }) ?? []).join(' + ')
    },
  })

  /** None takes it out of the cart. */
  function setAmount(item: MenuItem, amount: number, instructions?: string): void {
    runInAction(() => {
      const line = cart.lines.find(({ id }) => id === item.id)
      if (amount <= 0) cart.lines = cart.lines.filter(({ id }) => id !== item.id)
      else if (line) Object.assign(line, { amount, instructions: instructions ?? line.instructions })
      else cart.lines.push({ ...item, amount, instructions })
    })
  }

  return { cart, setAmount }
}
