namespace Game;

/// <summary>The crisp shapes that effects are made of, in the order of their sheet. What has a tip points up.</summary>
public enum Spark
{
    Disc, Ring, Wave, Rune, Sweep, Swirl, Star, Thorns,
    Glint, Needle, Drop, Leaf, Flame, Flame2, Crystal, Flake,
    Bolt, Bolt2, Puff, Puff2, Chip, Chip2, Crack, Pool,
    Star5, Shock, Shock2,
}
