import { observable, runInAction } from 'mobx'

/** A value that people can correct after the import. */
export interface ImportedField {
  key: string
  label: string
  /** What kind of text it is, for a phone's keyboard. */
  inputMode?: 'email' | 'tel' | 'text'
  /** What is wrong with a value, beside the others of its row. */
  findFault(value: string, values: Readonly<Record<string, string>>): string | undefined
  /** Given where no two rows may have the same: how a value looks to whoever compares it. */
  toComparable?(value: string): string
}

export interface ImportedRow<Details> {
  readonly key: number
  /** By the keys of the fields. */
  readonly values: Readonly<Record<string, string>>
  /** What else the row has. */
  details: Details
  /** What is wrong, by the keys of the fields. */
  readonly faults: Readonly<Record<string, string>>
}

export type ImportedRows<Details> = ReturnType<typeof createImportedRows<Details>>

/** The rows of a spreadsheet, to be looked through and corrected before anything is made of them. Thousands are no trouble. */
export function createImportedRows<Details>(fields: readonly ImportedField[], duplicate: () => string) {
  /** How many rows have a value, so that none is compared with all others. */
  const uses = observable.map<string, number>()
  let lastKey = 0

  const nameUse = ({ key, toComparable }: ImportedField, value = '') =>
    toComparable && value ? `${key} ${toComparable(value)}` : undefined

  const count = (values: ImportedRow<Details>['values'], change: 1 | -1) => {
    for (const field of fields) {
      const use = nameUse(field, values[field.key])
      if (use) uses.set(use, (uses.get(use) ?? 0) + change)
    }
  }
  const isUsed = (field: ImportedField, value: string | undefined, byMoreThan = 0) =>
    (uses.get(nameUse(field, value) ?? '') ?? 0) > byMoreThan

  const findFaults = (values: ImportedRow<Details>['values']) =>
    Object.fromEntries(
      fields.flatMap((field) => {
        const value = values[field.key] ?? ''
        const fault = field.findFault(value, values) ?? (isUsed(field, value, 1) ? duplicate() : undefined)
        return fault ? [[field.key, fault] as const] : []
      }),
    )

  const createRow = (values: ImportedRow<Details>['values'], details: Details): ImportedRow<Details> =>
    observable(
      {
        key: ++lastKey,
        values,
        details,
        get faults() {
          return findFaults(this.values)
        },
      },
      {},
      { deep: false },
    )

  const list = observable(
    {
      rows: [] as readonly ImportedRow<Details>[],
      get faultyRows(): readonly ImportedRow<Details>[] {
        return list.rows.filter(isFaulty)
      },
    },
    {},
    { deep: false },
  )

  return {
    fields,
    list,
    /** Whether a row has one of these values where no two may have the same. */
    has: (values: Readonly<Record<string, string>>): boolean =>
      fields.some((field) => isUsed(field, values[field.key])),
    /** Leaves out, and answers, what would be there twice. */
    add(added: readonly Pick<ImportedRow<Details>, 'values' | 'details'>[]): readonly ImportedRow<Details>['values'][] {
      const twice: ImportedRow<Details>['values'][] = []
      runInAction(() => {
        const rows = added.flatMap(({ values, details }) => {
          if (fields.some((field) => isUsed(field, values[field.key]))) {
            twice.push(values)
            return []
          }
          count(values, 1)
          return [createRow(values, details)]
        })
        // Nobody should have to look for the few that need a correction.
        list.rows = [...rows.filter(isFaulty), ...list.rows, ...rows.filter((row) => !isFaulty(row))]
      })
      return twice
    },
    correct(row: ImportedRow<Details>, key: string, value: string): void {
      runInAction(() => {
        count(row.values, -1)
        Object.assign(row, { values: { ...row.values, [key]: value } })
        count(row.values, 1)
      })
    },
    remove(row: ImportedRow<Details>): void {
      runInAction(() => {
        count(row.values, -1)
        list.rows = list.rows.filter(({ key }) => key !== row.key)
      })
    },
  }
}

const isFaulty = ({ faults }: Pick<ImportedRow<unknown>, 'faults'>) => Object.keys(faults).length > 0
