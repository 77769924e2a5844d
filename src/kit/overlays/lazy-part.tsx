import { type ComponentType, lazy } from 'react'

/** Like React's `lazy`, which remembers a failure for good. This one loads again when people try again. */
export function lazyPart<Props extends object>(
  load: () => Promise<{ default: ComponentType<Props> }>,
): ComponentType<Props> {
  const begin = () =>
    lazy(() =>
      load().catch((failure: unknown) => {
        // Not at once: React has yet to hand this failure to the boundary around it.
        setTimeout(() => (Part = begin()), 500)
        throw failure
      }),
    )
  let Part = begin()
  return function LazyPart(props: Props) {
    return <Part {...props} />
  }
}
