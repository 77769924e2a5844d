import { vi } from 'vitest'

/** Shows the page on a desk. Otherwise tests see what people see on a phone. */
export function pretendDesk(isDesk = true): void {
  const media = Object.assign(new EventTarget(), { matches: isDesk }) as unknown as MediaQueryList
  vi.spyOn(window, 'matchMedia').mockReturnValue(media)
}
