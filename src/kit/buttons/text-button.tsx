import { Button, type ButtonProps } from './button'

/** An action that looks like a link: <TextButton onClick={seeAll}>See all</TextButton> */
export const TextButton = (properties: Omit<ButtonProps, 'category'>) => (
  <Button size="small" {...properties} category="link" />
)
