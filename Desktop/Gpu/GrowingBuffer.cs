using Silk.NET.OpenGL;

namespace Desktop;

/// <summary>A buffer on the graphics card that keeps what is in it when more is added.</summary>
sealed unsafe class GrowingBuffer
{
    readonly GL gl;
    uint used, room;

    public uint Handle { get; }

    /// <param name="firstRoom">in bytes</param>
    public GrowingBuffer(GL gl, uint firstRoom)
    {
        (this.gl, Handle) = (gl, gl.GenBuffer());
        Grow(firstRoom);
    }

    /// <returns>how many of its kind lie before it</returns>
    public int Add<T>(ReadOnlySpan<T> more) where T : unmanaged
    {
        uint size = (uint)(more.Length * sizeof(T));
        if (used + size > room) Grow(Math.Max(room * 2, used + size));
        gl.BindBuffer(BufferTargetARB.CopyWriteBuffer, Handle);
        gl.BufferSubData(BufferTargetARB.CopyWriteBuffer, (nint)used, more);
        used += size;
        return (int)(used - size) / sizeof(T);
    }

    public void Clear() => used = 0;

    void Grow(uint size)
    {
        uint aside = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.CopyReadBuffer, aside);
        gl.BindBuffer(BufferTargetARB.CopyWriteBuffer, Handle);
        if (used > 0)
        {
            gl.BufferData(BufferTargetARB.CopyReadBuffer, used, null, BufferUsageARB.StaticCopy);
            gl.CopyBufferSubData(CopyBufferSubDataTarget.CopyWriteBuffer, CopyBufferSubDataTarget.CopyReadBuffer, 0, 0, used);
        }
        gl.BufferData(BufferTargetARB.CopyWriteBuffer, room = size, null, BufferUsageARB.StaticDraw);
        if (used > 0) gl.CopyBufferSubData(CopyBufferSubDataTarget.CopyReadBuffer, CopyBufferSubDataTarget.CopyWriteBuffer, 0, 0, used);
        gl.DeleteBuffer(aside);
    }
}
