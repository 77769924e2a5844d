/** Any value of an enum group: `ValueOf<typeof BroadcastEnums.Priority>` is `'Critical' | 'Standard'`. */
export type ValueOf<Group> = Group[keyof Group]
