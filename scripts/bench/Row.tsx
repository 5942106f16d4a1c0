/*
 * Supplies the numbers 1 to 500 and a padded text row that shows one of them.
 */
import { Text } from 'react-native'

export const rows = Array.from({ length: 500 }, (_, index) => index + 1)

export const Row = ({ number }: { number: number }) => <Text style={{ padding: 24, fontSize: 20 }}>Story {number}</Text>
