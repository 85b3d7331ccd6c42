"""The sizes of popups. Their pictures are drawn by popups.py, their content stands on them in
content/data/_cards.py."""

CARDS = {"small": (560, 380), "tall": (560, 500), "medium": (700, 500), "large": (820, 560), "scene": (568, 560)}

# The paper lies on its tray at 24, 30.
TRAY_RIM = 48, 60

# With a title the tray starts lower, and a ribbon lies over its edge.
RIBBON, TRAY_BELOW_RIBBON = 16, 48
