import { createInstance } from './instance'
import { neighbours } from './organisation/neighbours'

export const demoInstance = createInstance()
export const neighbourInstance = createInstance(neighbours)
