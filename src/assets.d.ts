declare module '*.png' {
  const picture: number;
  export default picture;
}
declare module '*.mp3' {
  const sound: number;
  export default sound;
}
