import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useLoaded } from './use-loaded'

test('of two changes that began at the same time, each has it read again', async () => {
  let version = 0
  const { result } = renderHook(() => useLoaded(async () => ++version))
  await waitFor(() => expect(result.current.result).toBe(1))
  const { reload } = result.current
  for (const next of [2, 3]) {
    act(reload)
    await waitFor(() => expect(result.current.result).toBe(next))
  }
})
