import { afterEach } from 'vitest'

const { IntersectionObserver } = window

/** Nothing is in sight where nothing is laid out. From now on, until the test ends, everything is. */
export function putAllInSight(): void {
  window.IntersectionObserver = class extends IntersectionObserver {
    report: IntersectionObserverCallback
    constructor(report: IntersectionObserverCallback) {
      super(report)
      this.report = report
    }
    override observe(target: Element) {
      const entry = { target, intersectionRatio: 1 } as IntersectionObserverEntry
      queueMicrotask(() => this.report([entry], this))
    }
  }
}

afterEach(() => void (window.IntersectionObserver = IntersectionObserver))
