export async function start() {
  console.log('Velmoro')
}
