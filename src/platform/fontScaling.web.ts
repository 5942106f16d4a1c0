// A browser has no font size of the system: its zoom enlarges everything alike.
export {}
