"""Where everything stands on the boards of the twelve acts: maps of 5 columns and 7 rows, a row half as high as a
column is wide.

    1 to 10     levels, in the order of the path      *     the gate, and beyond it the way out
    h, s        what blocks level 5: hearts, staff    a, b  decorations
    anything else is a reward beside the path, by its name in REWARDS of boards.py

The path bends half way between two stops. A stop further left stands in the same row or two rows away, or the
bend lies under the buttons. Look at what you changed with ./play --board-pictures FOLDER.
"""

ACTS = {
    (1, 1): """
        1         2         3         4         5
        .         .         .         .         .
        challenge 7         .         6         dad
        .         .         .         .         .
        8         mom       .         build     .
        .         .         .         .         .
        9         .         10        .         *
    """,
    (1, 2): """
        .         9         .         10        *
        .         .         .         .         .
        a         8         weekly    gpop      .
        .         .         .         .         .
        featured  7         6         5         s
        .         .         .         .         .
        1         2         3         .         4
    """,
    (1, 3): """
        1         7         8         .         a
        .         .         .         .         .
        2         6         9         .         .
        .         .         .         10        *
        3         5         sis       .         .
        .         .         .         .         b
        4         h         .         .         .
    """,
    (2, 1): """
        1         .         3         .         5
        .         2         .         4         .
        .         .         .         .         .
        bros      8         .         7         6
        .         .         pack      .         .
        .         .         .         .         .
        9         .         10        .         *
    """,
    (2, 2): """
        9         .         10        .         *
        .         .         .         .         .
        8         .         7         .         6
        .         .         .         .         .
        b         4         .         h         5
        .         .         .         .         .
        1         .         2         .         3
    """,
    (2, 3): """
        1         .         5         6         .
        .         .         .         .         a
        2         .         4         7         .
        .         .         .         .         *
        .         3         .         8         .
        b         .         .         .         .
        .         .         9         10        .
    """,
    (3, 1): """
        1         2         .         4         pack
        .         .         3         .         .
        a         .         .         .         h
        .         .         .         .         .
        8         .         7         6         5
        .         .         .         .         .
        9         .         10        .         *
    """,
    (3, 2): """
        8         .         9         10        *
        .         .         .         .         .
        7         .         6         5         .
        .         .         .         .         .
        a         .         .         .         s
        .         2         .         4         .
        1         .         3         .         b
    """,
    (3, 3): """
        2         3         .         7         8
        .         .         .         .         .
        1         4         .         6         9
        .         .         .         .         .
        a         h         5         .         10
        .         .         .         .         .
        .         .         b         .         *
    """,
    (4, 1): """
        1         .         .         4         5
        .         2         3         .         .
        pack      .         .         a         6
        .         .         .         .         .
        9         .         8         .         7
        .         .         .         .         .
        10        .         .         .         *
    """,
    (4, 2): """
        8         .         9         10        *
        .         .         .         .         .
        7         .         6         5         .
        .         .         .         .         .
        a         .         3         4         h
        .         .         .         .         .
        1         2         .         b         .
    """,
    (4, 3): """
        1         4         5         .         .
        .         .         .         6         .
        2         3         .         .         7
        .         .         .         .         .
        .         9         .         8         b
        a         .         .         .         .
        .         10        .         .         *
    """,
}
