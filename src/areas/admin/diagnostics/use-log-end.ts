import { useState } from 'react'
import type { ListCriteria } from '~/kit/lists/store/list-record'

/** Until when the pages of a log go. It grows while people read: each page ends where the first did, or rows come twice. */
export function useLogEnd(): (criteria: ListCriteria) => Date {
  const [findEnd] = useState(() => {
    let end = new Date()
    return ({ start = 0 }: ListCriteria) => {
      if (start === 0) end = new Date()
      return end
    }
  })
  return findEnd
}
