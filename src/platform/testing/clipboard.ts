export const copyText = async () => true;
