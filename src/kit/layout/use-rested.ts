import { useEffect, useState } from 'react'

/** A value once it has stayed the same for so many milliseconds; until then the one before. */
export function useRested<Value>(value: Value, milliseconds: number): Value {
  const [rested, setRested] = useState(() => value)
  useEffect(() => {
    const timer = setTimeout(() => setRested(() => value), milliseconds)
    return () => clearTimeout(timer)
  }, [value, milliseconds])
  return rested
}
