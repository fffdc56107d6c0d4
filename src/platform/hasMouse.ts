/** Whether the main pointer is a mouse or a trackpad, so that hints should not speak of touches. */
export const hasMouse = () => matchMedia('(hover: hover) and (pointer: fine)').matches;
