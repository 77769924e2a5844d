import { useEffect, useEffectEvent, useState } from 'react'
import { type SuggestionRow, textOfRow } from './suggestions'

/** Stored answers may hold no more than an id: this looks up the row, so that the field shows a name. */
export function useNamedRow<Row extends SuggestionRow>(
  value: Row | null,
  find: (id: string) => PromiseLike<Row | undefined>,
): Row | null {
  const [found, setFound] = useState<Row>()
  const id = value && !textOfRow(value) ? value.id : undefined
  const look = useEffectEvent((id: string) => find(id))
  useEffect(() => {
    if (!id) return undefined
    let isWanted = true
    look(id).then(
      (row) => isWanted && setFound(row),
      // The id stays the answer, also when nobody can say its name now.
      () => {},
    )
    return () => {
      isWanted = false
    }
  }, [id])
  return id && found?.id === id ? found : value
}
