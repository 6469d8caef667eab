namespace Desktop;

/// <summary>Triangles that the graphics card draws in one call.</summary>
interface IForm
{
    /// <param name="instances">a buffer of them; it draws the count that follows the first</param>
    void Draw(uint instances, int first, int count);
}
