namespace Messages;

/// <summary>An enemy that fell.</summary>
public sealed record KillEvent
{
    public string enemyType = "";
    public int enemy_type_id;        // an EnemyType
    public int wave;
    public float runTime;
    public string killer = "";
}
