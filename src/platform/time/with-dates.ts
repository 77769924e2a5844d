/** A record whose times are dates. */
export type WithDates<Sent> = {
  [Name in keyof Sent]: Name extends `${string}At` ? Date | Exclude<Sent[Name], string> : Sent[Name]
}

/** A copy in which the fields that hold an instant, such as `createdAt`, are dates. Servers send them as texts. */
export const withDates = <Sent extends object>(sent: Sent): WithDates<Sent> =>
  Object.fromEntries(
    Object.entries(sent).map(([name, value]) => [
      name,
      name.endsWith('At') && typeof value === 'string' && value ? new Date(value) : value,
    ]),
  ) as WithDates<Sent>
