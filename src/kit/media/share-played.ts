import type { SyntheticEvent } from 'react'

/** How much of a film has played, from 0 to 1: <video onTimeUpdate={(event) => onPlayed(sharePlayed(event))} /> */
export const sharePlayed = ({ currentTarget }: SyntheticEvent<HTMLVideoElement>): number =>
  currentTarget.currentTime / currentTarget.duration || 0
