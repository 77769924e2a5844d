/** An extension's name as it stands in addresses: the router leaves it as it is, so that the two can be compared. */
export const encodeUrlNameParam = (name: string): string => name.trim().replaceAll(/[^\p{L}\p{N}]+/gu, '-')
