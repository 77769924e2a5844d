import { Component, type ComponentType, type ReactNode } from 'react'

interface Props {
  /** Drawn in place of the children when they fail. */
  Fallback: ComponentType<{ onTryAgain(): void }>
  children: ReactNode
}

/** React offers this only to a class. */
export class ErrorBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false }

  static getDerivedStateFromError() {
    return { hasFailed: true }
  }

  tryAgain = () => this.setState({ hasFailed: false })

  override render() {
    const { Fallback, children } = this.props
    return this.state.hasFailed ? <Fallback onTryAgain={this.tryAgain} /> : children
  }
}
