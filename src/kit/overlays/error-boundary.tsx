import { Component, type ComponentType, type ReactNode } from 'react'

interface Props {
  /** Drawn in place of the children when they fail: nothing, for what people can do without. */
  Fallback?: ComponentType<{ onTryAgain(): void }>
  /** What the children show. When it is another one, they are tried again. */
  subject?: unknown
  children: ReactNode
}

interface State {
  hasFailed: boolean
  subject?: unknown
}

/** React offers this only to a class. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = { hasFailed: false, subject: this.props.subject }

  static getDerivedStateFromError() {
    return { hasFailed: true }
  }

  static getDerivedStateFromProps({ subject }: Props, state: State): State | null {
    return subject === state.subject ? null : { hasFailed: false, subject }
  }

  tryAgain = () => this.setState({ hasFailed: false })

  override render() {
    const { Fallback, children } = this.props
    if (!this.state.hasFailed) return children
    return Fallback ? <Fallback onTryAgain={this.tryAgain} /> : null
  }
}

/** Around one record of several: when it can't be drawn, only it is missing. */
export const FailsAlone = ({ record, children }: { record: unknown; children: ReactNode }) => (
  <ErrorBoundary Fallback={Nothing} subject={record}>
    {children}
  </ErrorBoundary>
)

const Nothing = () => null
