export const InputBar = () => null;
