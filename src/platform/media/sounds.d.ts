declare module '*.wav' {
  const sound: number;
  export default sound;
}
