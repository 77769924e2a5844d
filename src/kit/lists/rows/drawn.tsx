import { Observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { FailsAlone } from '~/kit/overlays/error-boundary'

/** A component, or a function written in place. */
export type Template<Item> = (properties: { item: Item }) => ReactNode

/**
 * Draws a record with the caller's template, again whenever something changes that it reads. A function written in
 * place is another one with every drawing; called like this, what it draws keeps its state all the same.
 */
export function Drawn<Item>({ template: Template, item }: { template: Template<Item>; item: Item }) {
  return (
    <FailsAlone record={item}>
      {isComponentRecord(Template) ? <Template item={item} /> : <Observer>{() => Template({ item })}</Observer>}
    </FailsAlone>
  )
}

/** What `observer` and `memo` make of a component can't be called. */
const isComponentRecord = (template: unknown): boolean => typeof template !== 'function'
