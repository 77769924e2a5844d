import type { AnchorHTMLAttributes } from 'react'

interface Props extends Omit<AnchorHTMLAttributes<HTMLAnchorElement>, 'href'> {
  href?: string | null
}

/** A link, or only its words as long as they lead nowhere. */
export const MaybeLink = ({ href, children, ...link }: Props) =>
  href ? (
    <a href={href} {...link}>
      {children}
    </a>
  ) : (
    children
  )
