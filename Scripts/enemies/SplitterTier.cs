namespace Game;

/// <summary>The sizes of a splitter: each bursts into the next.</summary>
public enum SplitterTier { King, Medium, Small }
