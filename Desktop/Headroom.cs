using System.Runtime;

namespace Desktop;

/// <summary>
/// Keeps the garbage collector out of the fight, which it would stop for some milliseconds. It works where a wave or a pause
/// begins or ends, and leaves the game so much room that it need not come back before the next such moment.
/// </summary>
public sealed class Headroom
{
    const long ROOM = 64 << 20, FOR_PICTURES = 32 << 20;        // bytes; a full fight takes ten minutes to fill the first

    bool wasFight;
    long due;                           // when the game has allocated so many bytes in all

    /// <summary>After each frame.</summary>
    public void Keep(bool isFight)
    {
        if (isFight == wasFight) return;
        wasFight = isFight;
        if (GCSettings.LatencyMode != GCLatencyMode.NoGCRegion || GC.GetTotalAllocatedBytes() > due) Renew();
    }

    public void Renew()
    {
        GC.Collect();                   // ends the old room, too; EndNoGCRegion throws when that was used up
        GC.TryStartNoGCRegion(ROOM + FOR_PICTURES, FOR_PICTURES);
        due = GC.GetTotalAllocatedBytes() + ROOM / 4;
    }
}
