import { Component, type ComponentType, type ReactNode } from 'react'
import { waitForNextTry } from '~/platform/browser/coming-back'
import { isLineBad } from '~/platform/session/ask-again'

export interface FailureProps {
  onTryAgain(): void
  /** Nothing is broken: a piece of code didn't come. It's tried again as soon as there is a line. */
  isOffline: boolean
}

interface Props {
  /** Drawn in place of the children when they fail: nothing, for what people can do without. */
  Fallback?: ComponentType<FailureProps>
  /** What the children show. When it is another one, they are tried again. */
  subject?: unknown
  children: ReactNode
}

interface State {
  hasFailed: boolean
  isOffline: boolean
  subject?: unknown
}

/** Milliseconds. */
const pause = 20_000

/** React offers this only to a class. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = { hasFailed: false, isOffline: false, subject: this.props.subject }

  static getDerivedStateFromError(failure: unknown) {
    return { hasFailed: true, isOffline: isLineBad(failure) }
  }

  static getDerivedStateFromProps({ subject }: Props, state: State): Partial<State> | null {
    return subject === state.subject ? null : { hasFailed: false, subject }
  }

  override componentDidCatch(failure: unknown): void {
    if (isLineBad(failure)) void waitForNextTry(pause).then(this.tryAgain)
  }

  tryAgain = () => this.setState({ hasFailed: false })

  override render() {
    const { Fallback, children } = this.props
    const { hasFailed, isOffline } = this.state
    if (!hasFailed) return children
    return Fallback ? <Fallback onTryAgain={this.tryAgain} isOffline={isOffline} /> : null
  }
}

/** Around one record of several: when it can't be drawn, only it is missing. */
export const FailsAlone = ({ record, children }: { record: unknown; children: ReactNode }) => (
  <ErrorBoundary Fallback={Nothing} subject={record}>
    {children}
  </ErrorBoundary>
)

const Nothing = () => null
