namespace Engine;

public static class Tasks
{
    /// <summary>Nobody waits for it. What fails in it is logged like any error of a frame.</summary>
    public static async void GoOn(this Task task) => await task;
}
