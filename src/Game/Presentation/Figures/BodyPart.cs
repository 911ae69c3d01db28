namespace Game.General;

/// <summary>The sliders of a figure. Their names are the keys of its saved data and those of its controllers.</summary>
/// <remarks>In the names X is up and down, and Y is sideways.</remarks>
public enum BodyPart
{
    Chest_Size,
    Chest_X_Position,
    Chest_Y_Position,
    Pelvis_Size,
    Shoulder_Size,
    Neck_Size,
    BigArm_Size,
    Waist_Size,
    UpperEyelid_Y_Position,
    Ear_Size,
    Ear_Z_Position,
    Eyes_Y_Rotation,
    Nose_X_Position,
    Jaw_X_Position,
    LateralCanthus_Y_Position,
    CheekSize,
    Eyebrow_X_Size,
    Eyebrow_Y_Size,
    Eyebrow_X_Position,
    Mouth_Size,
    Mouth_X_Position,
    Height,
    Eyes_Size,
    Nose_Size,
    EyebrowSpacing_X_Postion,
    Jaw_Size,
    SmallArm_Size,
    Hand_Size,
    UpperArm_Size,
    SmallLeg_Size,
    UpperLeg_Size,
}
