import 'react'

declare module 'react' {
  interface CSSProperties {
    /** So that an element can be handed a value of its own: style={{ '--tint': channel.color }} */
    [customProperty: `--${string}`]: string | number | undefined
  }
}
