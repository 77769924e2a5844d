import { Observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'

/** A component, or a function written in place. */
export type Template<Item> = (properties: { item: Item }) => ReactNode

/**
 * Draws a record with the caller's template, again whenever something changes that it reads. A function written in
 * place is another one with every drawing; called like this, what it draws keeps its state all the same.
 */
export function Drawn<Item>({ template: Template, item }: { template: Template<Item>; item: Item }) {
  if (isComponentRecord(Template)) return <Template item={item} />
  return <Observer>{() => Template({ item })}</Observer>
}

/** What `observer` and `memo` make of a component can't be called. */
const isComponentRecord = (template: unknown): boolean => typeof template !== 'function'
