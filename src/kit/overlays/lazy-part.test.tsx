import { fireEvent, render, screen } from '@testing-library/react'
import { Suspense } from 'react'
import { expect, test, vi } from 'vitest'
import { ErrorBoundary } from './error-boundary'
import { lazyPart } from './lazy-part'

test('a part that once didn’t arrive is there when people try again', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const load = vi
    .fn<() => Promise<{ default: () => string }>>()
    .mockRejectedValueOnce(new TypeError('Failed to fetch'))
    .mockResolvedValue({ default: () => 'Calendar' })
  const Part = lazyPart(load)
  const Failure = ({ onTryAgain }: { onTryAgain(): void }) => <button onClick={onTryAgain}>Try again</button>
  render(
    <ErrorBoundary Fallback={Failure}>
      <Suspense fallback="Loading">
        <Part />
      </Suspense>
    </ErrorBoundary>,
  )
  await screen.findByRole('button')
  expect(load).toHaveBeenCalledOnce()
  const tryAgain = () => screen.queryAllByRole('button').forEach((again) => fireEvent.click(again))
  await expect.poll(() => tryAgain() ?? screen.queryByText('Calendar')).not.toBeNull()
})
